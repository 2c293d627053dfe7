import type { Chapter } from '../Chain';

export const jiangXiaoyu: Chapter = {
  chains: [],
  stories: {},
};
