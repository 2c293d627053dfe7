import type { Chapter } from '../Chain';

export const laoQi: Chapter = {
  chains: [],
  stories: {},
};
