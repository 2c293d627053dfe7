import type { Chapter } from '../Chain';

export const hanBo: Chapter = {
  chains: [],
  stories: {},
};
