import type { Chapter } from '../Chain';

export const suWanqing: Chapter = {
  chains: [],
  stories: {},
};
