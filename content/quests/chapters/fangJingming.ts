import type { Chapter } from '../Chain';

export const fangJingming: Chapter = {
  chains: [],
  stories: {},
};
