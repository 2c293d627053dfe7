import type { Chapter } from '../Chain';

export const wenYisheng: Chapter = {
  chains: [],
  stories: {},
};
