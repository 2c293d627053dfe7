import type { PartProps } from './props';
import { Text } from './texts';

const FACE = 0xffe27a;
const EDGE = 0xe2582c;
const DEPTH = 0x7a2f14;

type WordProps = PartProps<{ text: string; size?: number /** degrees between two letters */; turn?: number }>;

/** The large word of a result, its letters on an arc. `dropLetters` lets them fall in one by one. */
export function BigWord({ text, size = 120, turn = 7, children, ...rest }: WordProps) {
  const letters = [...text];
  return (
    <node {...rest}>
      {letters.map((letter, i) => {
        const at = i - (letters.length - 1) / 2;
        const look = { text: letter, fontSize: size, lineHeight: size * 1.3, bold: true };
        return (
          <node name="letter" x={at * size * 1.03} y={-at * at * size * 0.07} angle={-at * turn}>
            <Text {...look} color={DEPTH} outline={DEPTH} outlineWidth={size * 0.26} y={-size * 0.09} />
            <Text {...look} color={FACE} outline={EDGE} outlineWidth={size * 0.2} />
          </node>
        );
      })}
      {children}
    </node>
  );
}
