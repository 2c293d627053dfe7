export const MCConsts = {
  /** the cities that can be simulated, under the one that switches the simulation off */
  COP_CITY_ID_2_NAME: { '': '关闭城市模拟' } as Record<string, string>,
};
