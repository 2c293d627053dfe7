const UNITS = [
  { size: 1, name: '' },
  { size: 1e4, name: '万' },
  { size: 1e8, name: '亿' },
];

/** Money as it is shown everywhere: 12345 is "1.2万". Never shows more than there is, or less debt than there is. */
export function convertCoinString(amount: number, decimals = 1): string {
  const size = Math.abs(amount);
  if (size < 1e4) return String(Math.trunc(amount) || 0);
  const unit = size < 1e8 ? UNITS[1] : UNITS[2];
  if (amount < 0) return `-${Math.ceil((size * 10) / unit.size) / 10}${unit.name}`;
  const fine = 10 ** decimals;
  return `${Math.floor((amount * fine) / unit.size) / fine}${unit.name}`;
}

/** with its sign: "+5", "-3" */
export function getNumberStr(n: number): string {
  return n >= 0 ? `+${n}` : String(n);
}

export function formatNumToStr(amount: number): string {
  return convertCoinString(amount);
}
