import type { Chapter } from '../Chain';

export const zhouDahai: Chapter = {
  chains: [],
  stories: {},
};
