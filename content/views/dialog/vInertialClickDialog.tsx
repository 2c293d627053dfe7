/*
 * Lays out a scene in which a found box is hammered open against a progress bar. The closed and
 * the opened box stand at the same spot, the opened one hidden, so the change is a swap of two
 * nodes in place. Effects wait in the scene from the start, some inactive and others merely at
 * opacity 0, and each kind has to be brought out by its own means.
 */
import { SCREEN } from '../../screen';
import { BigWord, Bright, CloseButton, Panel, Text } from '../kit';

/**
 * Tints the white-based round sprite that serves as the filling of the bar.
 */
const ORANGE = 0xff9430;

/**
 * The mallet turns around a point at 0.94 of its width, near its right end, so the left end
 * swings. The tilt of -6 belongs to the parent node, which leaves the sprite's own angle at 0 for
 * a swing to start from and return to. The filling is anchored at its left edge and placed at
 * -221, half of 442, so it grows to the right; fullLength, the sprite's width and that offset have
 * to change together.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/hammer/dusk" width={768} height={1400} />
    <sprite name="CC_spriteLight" frame="2d/ui/hammer/rays" width={880} height={880} y={-48} />
    <sprite frame="2d/ui/hammer/shock" width={150} height={180} x={-218} y={-170} />
    <sprite frame="2d/ui/hammer/cat" width={96} height={92} scaleX={-1} x={212} y={-202} />
    <node name="CC_nodeBefore" y={-262}>
      <sprite frame="2d/ui/hammer/box" width={400} height={240} y={88} />
      <node name="cracks">
        {[1, 2, 3].map((i) => (
          <sprite frame={`2d/ui/hammer/crack${i}`} width={320} height={220} y={104} opacity={0} />
        ))}
      </node>
      <sprite name="lid" frame="2d/ui/hammer/lid" width={340} height={60} y={214} />
    </node>
    <node name="CC_nodeAfter" y={-262} active={false}>
      <sprite frame="2d/ui/hammer/open" width={400} height={260} y={100} />
    </node>
    <sprite name="CC_nodeBurst" frame="2d/ui/hammer/burst" width={220} height={220} x={12} y={0} active={false} />
    <BigWord name="CC_nodeBang" text="砰!" size={74} turn={4} angle={10} x={-138} y={140} active={false} />
    <node x={266} y={129} angle={-6}>
      <sprite name="CC_spriteHammer" frame="2d/ui/hammer/mallet" width={340} height={164} anchorX={0.94} />
    </node>

    <Panel width={500} height={122} y={411}>
      <Text text={'意外捡到一个破旧箱子,\n不知道里面装的什么!'} fontSize={25} lineHeight={37} width={460} height={90} />
      <CloseButton x={234} y={50} />
    </Panel>

    <node name="CC_LB_nodeBar" y={-315}>
      <sprite frame="2d/ui/hammer/bar" width={452} height={42} x={-26} />
      <node
        name="CC_progressBarBox"
        width={442}
        height={32}
        x={-26}
        use={{ ProgressBar: { fullLength: 442, progress: 0 } }}
      >
        <sprite
          name="bar"
          frame="2d/ui/kit/round14"
          mode="sliced"
          width={442}
          height={32}
          color={ORANGE}
          anchorX={0}
          x={-221}
        />
      </node>
      <sprite frame="2d/ui/hammer/gift" width={62} height={66} x={220} />
    </node>
    <node name="CC_LB_nodeCombo" x={-162} y={-432} opacity={0}>
      <Bright text="连击" fontSize={24} y={20} />
      <Text
        name="CC_labelCombo"
        text="×18"
        fontSize={40}
        bold
        color={0xffe27a}
        outline={0xe2582c}
        outlineWidth={9}
        y={-18}
      />
    </node>
    <node x={164} y={-432} name="CC_LB_nodeHint">
      <Bright text="快点" fontSize={24} y={20} />
      <Text text="别停手!" fontSize={27} bold color={0xffe27a} outline={0x4a2a1c} outlineWidth={6} y={-14} />
    </node>
    <node name="CC_LB_buttonOpen" width={180} height={170} y={-420} use={{ ScleableButton: { isAction: false } }}>
      <sprite name="face" frame="2d/ui/hammer/button" width={152} height={156} />
    </node>
  </node>
);
