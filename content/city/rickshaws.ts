/** Gold for a ride, wherever it goes. */
export const FARE = 20;

/** Where the drivers wait, and what is near there. */
export const STANDS: { name: string; at: [x: number, y: number] }[] = [
  { name: '公园', at: [480, 572] },
  { name: '合唱舞台', at: [1236, 2258] },
  { name: '诊所', at: [1900, 2262] },
];

/** along the streets from the first stand to the last */
export const ROUTE: [x: number, y: number][] = [
  [480, 675],
  [875, 675],
  [875, 2355],
  [1900, 2355],
];
