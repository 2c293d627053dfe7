import type { Chapter } from '../Chain';

export const aShu: Chapter = {
  chains: [],
  stories: {},
};
