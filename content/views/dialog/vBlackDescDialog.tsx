/*
 * Tells a story in text over a dark river bank. Lines have a layout to go into, windows can light
 * up one by one, and the tip and the closing button start hidden.
 */
import { LIGHTS } from '../../art/scenes/nightBank';
import { SCREEN } from '../../screen';
import { Text } from '../kit';

/** where the houses stand; the river lies below */
const QUAY = -314;
const TEXT_WIDTH = 480;
const words = 0xf4ead8;

/**
 * A reflection is a child of its window, so both appear together. Its offset is relative to the
 * window: for a window at y = 100 it is -142 - 38 = -180, which is -80 in the bank. Higher windows
 * thus reflect lower down, squeezed to 0.42 of their height.
 */
const Bank = () => (
  <node y={QUAY}>
    <sprite frame="2d/ui/narration/bank" y={2} />
    <node name="CC_nodeWindows">
      {LIGHTS.map(({ x, y }, i) => (
        <sprite name={`window${i}`} frame="2d/ui/narration/window" x={x} y={y} active={false}>
          <sprite frame="2d/ui/narration/reflection" y={-y * 1.42 - 38} />
        </sprite>
      ))}
    </node>
    <sprite name="CC_nodeWalker" frame="2d/ui/narration/player" x={40} y={16} color={0x8a8494} />
  </node>
);

/**
 * The text layout starts with height 0 and anchorY 1, so its top edge stays at y = 108 and added
 * lines extend downwards. CC_buttonClose covers the screen and comes last, so it must stay
 * inactive until a tap is meant to close.
 */
export default (
  <node name="vBlackDescDialog" width={576} height={1024}>
    <sprite frame="2d/ui/_common/singleColor" color={0} {...SCREEN} use={{ BlockTouch: {} }} />
    <Bank />
    <layout
      name="CC_nodeLayout"
      direction="vertical"
      cross="start"
      width={TEXT_WIDTH}
      height={0}
      anchorY={1}
      y={108}
      color={words}
    />
    <sprite name="CC_nodeGlow" frame="2d/ui/narration/glow" active={false}>
      <Text name="CC_labelNewest" text="" fontSize={24} color={0xffdd86} />
    </sprite>
    <Text name="CC_labelTip" text="点击屏幕继续游戏" fontSize={22} color={0xbfa07c} y={-424} active={false} />
    <node name="CC_buttonClose" {...SCREEN} active={false} use={{ ScleableButton: { isAction: false } }} />
  </node>
);
