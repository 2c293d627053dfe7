import type { Chapter } from '../Chain';

export const aFei: Chapter = {
  chains: [],
  stories: {},
};
