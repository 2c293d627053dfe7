import type { Chapter } from '../Chain';

export const guQinghe: Chapter = {
  chains: [],
  stories: {},
};
