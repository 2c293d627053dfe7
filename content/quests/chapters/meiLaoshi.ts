import type { Chapter } from '../Chain';

export const meiLaoshi: Chapter = {
  chains: [],
  stories: {},
};
