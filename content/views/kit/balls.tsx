import { ink } from './colours';
import type { PartProps } from './props';
import { Text } from './texts';

type BallProps = PartProps<{ name: string; number?: number; size?: number; labelName?: string }>;

/** A numbered ball; its colour is the picture "lotteryShakeBall/ball1" to "ball6", its number the label "labelNum". */
export const LotteryBall = ({ name, number = 1, size = 41, labelName = 'labelNum', children, ...rest }: BallProps) => (
  <sprite
    {...rest}
    name={name}
    frame={`2d/ui/lotteryShakeBall/ball${1 + ((number - 1) % 6)}`}
    width={size * 1.05}
    height={size * 1.05}
  >
    <Text name={labelName} text={number} fontSize={Math.max(18, Math.round(size * 0.41))} bold color={ink} y={1} />
    {children}
  </sprite>
);
