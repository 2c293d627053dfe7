const LINE = 10;

/** Short sayings read best when a line ends with its comma. */
export function breakAtComma(text: string): string {
  if (text.length <= LINE || text.includes('\n')) return text;
  const commas = [...text].flatMap((letter, i) => (letter === '，' ? [i + 1] : []));
  const middle = text.length / 2;
  const [at] = commas.sort((a, b) => Math.abs(a - middle) - Math.abs(b - middle));
  return at && Math.max(at, text.length - at) <= LINE + 1 ? `${text.slice(0, at)}\n${text.slice(at)}` : text;
}
