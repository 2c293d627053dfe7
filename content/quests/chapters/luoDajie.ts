import type { Chapter } from '../Chain';

export const luoDajie: Chapter = {
  chains: [],
  stories: {},
};
