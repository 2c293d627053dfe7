import type { Chapter } from '../Chain';

export const qianYoucai: Chapter = {
  chains: [],
  stories: {},
};
