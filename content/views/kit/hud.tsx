import { gold, white } from './colours';
import type { PartProps } from './props';
import { Plate } from './surfaces';
import { Text } from './texts';

type MoneyProps = PartProps<{ name: string; width?: number; text?: string | number; textName?: string }>;

/** Dark plate with a coin; the amount is called like the plate with "Text" behind. */
export function MoneyPlate({ name, width = 194, text = 0, textName = `${name}Text`, children, ...rest }: MoneyProps) {
  return (
    <Plate {...rest} name={name} width={width}>
      <sprite name="coin" frame="2d/ui/kit/coin" x={20 - width / 2} y={-1} />
      <Text name={textName} text={text} fontSize={23} bold color={gold} align="right" x={width / 2 - 16} />
      {children}
    </Plate>
  );
}

type ClockProps = PartProps<{ width?: number; markName?: string; dayName?: string; timeName?: string }>;

/** Day and time; the mark shows 2d/ui/kit/sun or 2d/ui/kit/moon. */
export function ClockPlate({
  width = 194,
  markName = 'clockMark',
  dayName = 'clockDay',
  timeName = 'clockTime',
  children,
  ...rest
}: ClockProps) {
  return (
    <Plate {...rest} width={width}>
      <sprite name={markName} frame="2d/ui/kit/sun" x={20 - width / 2} />
      <Text name={dayName} text="第1天" fontSize={20} bold color={0xffe9c9} align="left" x={47 - width / 2} />
      <Text name={timeName} text="8:00" fontSize={23} bold color={white} align="right" x={width / 2 - 16} />
      {children}
    </Plate>
  );
}

type TipProps = PartProps<{ text?: string; textName?: string; icon?: string; iconName?: string }>;

/** A short message on a dark bar, which is as long as its text. */
export function TipBar({ text = '', textName = 'tipText', icon, iconName = 'tipIcon', children, ...rest }: TipProps) {
  return (
    <sprite
      {...rest}
      frame="2d/ui/kit/tip"
      mode="sliced"
      width={60}
      height={52}
      use={{ Layout: { padding: [30, 0, 30, 0], spacing: 10, cross: 'center' }, ...rest.use }}
    >
      {icon !== undefined && <sprite name={iconName} frame={icon} width={36} height={36} />}
      <Text name={textName} text={text} bold color={white} />
      {children}
    </sprite>
  );
}

type BubbleProps = PartProps<{ text?: string; textName?: string; textWidth?: number }>;

/** Speech bubble. The node stands at the tip of its tail, the bubble grows upwards with its text. */
export function Bubble({ text = '', textName = 'bubbleText', textWidth, children, ...rest }: BubbleProps) {
  return (
    <node {...rest}>
      <sprite
        name="bubble"
        frame="2d/ui/kit/bubble"
        mode="sliced"
        width={60}
        height={56}
        anchorY={0}
        y={10}
        use={{ Layout: { padding: [18, 11, 18, 15], cross: 'center', growAcross: true } }}
      >
        <Text name={textName} text={text} fontSize={22} lineHeight={30} width={textWidth} />
      </sprite>
      <sprite frame="2d/ui/kit/bubbleTail" x={2} y={8.5} />
      {children}
    </node>
  );
}
