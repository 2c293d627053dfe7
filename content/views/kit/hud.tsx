import type { PartProps } from './props';
import { Plate } from './surfaces';
import { Gold, Text } from './texts';

type MoneyProps = PartProps<{ name: string; width?: number; text?: string | number; textName?: string }>;

/** Dark plate with a coin; the amount is called like the plate with "Text" behind. */
export function MoneyPlate({ name, width = 194, text = 0, textName = `${name}Text`, children, ...rest }: MoneyProps) {
  return (
    <Plate {...rest} name={name} width={width}>
      <sprite name="coin" frame="2d/ui/kit/coin" x={20 - width / 2} y={-1} />
      {/* every digit is seen beside the coin */}
      <Gold name={textName} text={text} align="right" x={width / 2 - 16} maxWidth={width - 57} />
      {children}
    </Plate>
  );
}

type BubbleProps = PartProps<{ text?: string; textName?: string; textWidth?: number; toLeft?: number }>;

/** Speech bubble, `textWidth` at most. The node stands at the tip of its tail, the bubble grows upwards with its text;
 * to the right alone when it is told how far it reaches to the left. */
export function Bubble({
  text = '',
  textName = 'bubbleText',
  textWidth = 480,
  toLeft,
  children,
  ...rest
}: BubbleProps) {
  return (
    <node {...rest}>
      <sprite
        name="bubble"
        frame="2d/ui/kit/bubble"
        mode="sliced"
        width={60}
        height={56}
        anchorX={toLeft === undefined ? 0.5 : 0}
        anchorY={0}
        x={-(toLeft ?? 0)}
        y={10}
        use={{ Layout: { padding: [18, 11, 18, 15], cross: 'center', growAcross: true } }}
      >
        <Text name={textName} text={text} fontSize={22} lineHeight={30} overflow="wrap" maxWidth={textWidth} />
      </sprite>
      <sprite frame="2d/ui/kit/bubbleTail" x={2} y={8.5} />
      {children}
    </node>
  );
}
