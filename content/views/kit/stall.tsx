import { ref } from '../../../src/engine/template/elements';
import { HudButton } from './buttons';
import { lip, white } from './colours';
import type { PartProps } from './props';
import { Box, Plate } from './surfaces';
import { Bright, Text } from './texts';

/** Parts of the shops where one tries one's luck. */

type SpeechProps = PartProps<{ name: string; text?: string; textWidth?: number; tail?: 'left' | 'right' }>;

/** A bubble beside whoever speaks. The node stands at the tip of its tail; the text's label is called as told. */
export function Speech({ name, text = '', textWidth = 340, tail = 'right', children, ...rest }: SpeechProps) {
  const side = tail === 'right' ? -1 : 1;
  return (
    <node {...rest}>
      <sprite
        name="bubble"
        frame="2d/ui/kit/bubble"
        mode="sliced"
        width={60}
        height={56}
        anchorX={tail === 'right' ? 1 : 0}
        x={side * 15}
        use={{ Layout: { padding: [18, 11, 18, 15], cross: 'center', growAcross: true } }}
      >
        <Text name={name} text={text} fontSize={22} lineHeight={30} overflow="wrap" maxWidth={textWidth} />
      </sprite>
      <sprite frame="2d/ui/kit/bubbleTail" x={side * 8.5} y={2} angle={-90 * side} />
      {children}
    </node>
  );
}

type RateProps = PartProps<{
  name: string;
  width?: number;
  /** says above the plate what the number is, where nothing else has to be read there */
  titled?: boolean;
}>;

/** What the evil eye writes on goods. */
export const ReturnRate = ({ name, width = 138, titled = false, children, ...rest }: RateProps) => (
  <node {...rest} name={name} width={width} height={44}>
    <Box name="edge" width={width + 10} height={58} radius={30} colour={0xffc62e} y={-2} active={false} />
    <sprite name="plate" frame="2d/ui/evilEye/plate" mode="sliced" width={width} height={49} y={-2} />
    <sprite frame="2d/ui/kit/eye" width={30} height={30} x={24 - width / 2} />
    <Text name="labelReturnRate" text="0%" fontSize={23} bold color={white} x={17} width={width - 56} height={34} />
    {titled && <Bright text="回报率" fontSize={18} outlineWidth={5} y={34} />}
    {children}
  </node>
);

type EyeProps = {
  /** tells the buttons of one moment apart */
  userId: number;
  /** where the button stands, from the middle of the smallest screen */
  x: number;
  y: number;
  /** where the seconds are counted while the eye is open */
  bannerY?: number;
  bannerX?: number;
  active?: boolean;
};

/** The button that opens the evil eye, and the banner that tells how long it stays open. */
export const EvilEye = ({ userId, x, y, bannerX = 0, bannerY = 352, active = true }: EyeProps) => (
  <node
    name="CC_nodeEvilEye"
    active={active}
    use={{
      ComEvilEyeBtn: {
        userId,
        normalEvil: ref('buttonEvilEye'),
        adEvil: ref('buttonAdEvilEye'),
        labelEvilEyeRecoverTime: ref('labelEvilEyeRecoverTime'),
        labelEvilEyeCount: ref('labelEvilEyeCount'),
        nodeEvilEyeAnim: ref('nodeEvilEyeAnim'),
        nodeUsingEvilEye: ref('CC_LT_nodeUsingEvilEye'),
        labelEvilEyeRestTime: ref('CC_labelEvilEyeRestTime'),
        nodeEvilEyeRestTimeBg: ref('nodeEvilEyeRestTimeBg'),
      },
    }}
  >
    <node name="CC_LLB_nodeEvilEyeBtns" x={x} y={y}>
      <HudButton name="buttonEvilEye" icon="2d/ui/kit/eye" iconSize={56} label="恶魔之眼" />
      <HudButton name="buttonAdEvilEye" icon="2d/ui/kit/eye" iconSize={56} label="免费开眼" active={false}>
        <sprite frame="2d/ui/kit/button/purple46" mode="sliced" width={46} height={44} x={-26} y={26} scale={0.8} />
        <sprite frame="2d/ui/kit/advert" x={-26} y={28} scale={0.8} />
      </HudButton>
      <Bright name="labelEvilEyeCount" text="3 / 3" fontSize={18} outline={lip('red')} outlineWidth={6} x={20} y={34} />
      <Plate name="nodeEvilEyeRestTimeBg" width={92} height={30} y={58} active={false} />
      <Bright name="labelEvilEyeRecoverTime" text="1439:59" fontSize={18} y={58} active={false} />
    </node>
    <node name="CC_LT_nodeUsingEvilEye" x={bannerX} y={bannerY} width={392} height={48} active={false}>
      <sprite frame="2d/ui/evilEye/plate" mode="sliced" width={392} height={52} y={-2} />
      <layout width={376} height={44} grow={false} align="center" cross="center" spacing={3}>
        <Text text="【恶魔之眼】" fontSize={19} bold color={0xd9b3ff} />
        <Text text="发动中，剩余" fontSize={19} bold color={white} />
        <Text name="CC_labelEvilEyeRestTime" text="60" fontSize={28} bold color={0xffe27a} />
        <Text text="秒结束......" fontSize={19} bold color={white} />
      </layout>
    </node>
    <node name="nodeEvilEyeAnim" y={60} active={false}>
      <sprite name="ring" frame="2d/effect/lightViolet" width={300} height={300} />
      <sprite frame="2d/ui/evilEye/lids" />
      <node name="ball">
        <sprite frame="2d/ui/evilEye/white" />
        <sprite name="iris" frame="2d/ui/evilEye/iris" scale={0.96} />
        <sprite name="pupil" frame="2d/ui/evilEye/pupil" />
        <sprite frame="2d/ui/evilEye/lidShadow" />
      </node>
      <sprite name="shut" frame="2d/ui/evilEye/shut" />
    </node>
  </node>
);
