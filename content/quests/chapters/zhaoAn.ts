import type { Chapter } from '../Chain';

export const zhaoAn: Chapter = {
  chains: [],
  stories: {},
};
