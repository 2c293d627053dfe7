import type { Chapter } from '../Chain';

export const chenQiwang: Chapter = {
  chains: [],
  stories: {},
};
