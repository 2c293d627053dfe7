import type { Label } from '../../../src/engine/components/Label';
import type { Fields } from '../../../src/engine/template/elements';
import { choc, gold, ink, ink2, white } from './colours';
import type { PartProps } from './props';

export type TextProps = PartProps<
  Omit<Fields<Label>, 'text'> & {
    text?: string | number;
  }
>;

const ANCHORS = { left: 0, center: 0.5, right: 1 };

/**
 * A line or a paragraph. x is the edge given by `align`. Without a width the text takes the room it needs, with a width
 * it breaks into lines, with width and height it shrinks to fit. Lines in the middle are of like length.
 */
export function Text({ text = '', align = 'center', ...rest }: TextProps) {
  const overflow = rest.width === undefined ? 'none' : rest.height === undefined ? 'wrap' : 'shrink';
  return (
    <label
      text={String(text)}
      align={align}
      anchorX={ANCHORS[align]}
      fontSize={24}
      lineHeight={Math.round((rest.fontSize ?? 24) * 1.42)}
      color={ink}
      overflow={overflow}
      balanced={align === 'center'}
      {...rest}
    />
  );
}

/** secondary text */
export const Note = (props: TextProps) => <Text fontSize={20} lineHeight={28} color={ink2} {...props} />;

export const Small = (props: TextProps) => <Text fontSize={18} color={ink2} {...props} />;

/** heading of a cell or a section */
export const Title = (props: TextProps) => <Text fontSize={24} bold {...props} />;

/** white text on colour or over the world; `outline` is the lip colour of what it stands on */
export function Bright({ fontSize = 20, ...rest }: TextProps) {
  return (
    <Text
      fontSize={fontSize}
      bold
      color={white}
      outline={choc}
      outlineWidth={Math.max(4, Math.round(fontSize * 0.2))}
      {...rest}
    />
  );
}

/** amounts of money on dark plates */
export const Gold = (props: TextProps) => <Text fontSize={23} bold color={gold} {...props} />;
