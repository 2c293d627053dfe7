import type { Chapter } from '../Chain';

export const xiaoKai: Chapter = {
  chains: [],
  stories: {},
};
