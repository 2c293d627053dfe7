import type { Chapter } from '../Chain';

export const baoAyi: Chapter = {
  chains: [],
  stories: {},
};
