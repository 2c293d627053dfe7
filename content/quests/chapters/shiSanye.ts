import type { Chapter } from '../Chain';

export const shiSanye: Chapter = {
  chains: [],
  stories: {},
};
