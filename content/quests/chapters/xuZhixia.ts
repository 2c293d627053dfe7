import type { Chapter } from '../Chain';

export const xuZhixia: Chapter = {
  chains: [],
  stories: {},
};
