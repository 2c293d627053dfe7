import type { Chapter } from '../Chain';

export const liuGongtou: Chapter = {
  chains: [],
  stories: {},
};
