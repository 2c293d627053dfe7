import type { Chapter } from '../Chain';

export const shenMan: Chapter = {
  chains: [],
  stories: {},
};
