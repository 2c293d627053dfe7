/*
 * Lays out a panel for editing one node's transform: position, rotation, order, scale, skew and
 * anchor point. The places for input boxes are bare named nodes, so this layout decides where they
 * stand and nothing about what they hold. The nine anchor buttons come from a table and get both
 * their name and their place from it. The target, the graphics node and the drag knob share the
 * panel with the controls.
 */
import { Button, Text } from '../kit';
import { white } from '../kit/colours';
import { Ground } from '../kit/devtest';

/**
 * Centre lines of the two columns, mirrored about the middle; the anchor grid keeps its own x
 * values.
 */
const LEFT = -190;
const RIGHT = 190;

const Caption = ({ text, x, y }: { text: string; x: number; y: number }) => (
  <Text text={text} x={x} y={y} fontSize={20} color={white} />
);

/**
 * Order is position here: entries fill a three by three grid row by row from the top left. The
 * first string completes the button name, so 'Right' becomes CC_buttonAnchorRight. As entry 5 it
 * stands in column 2 of row 1, at x = 102 + 72 * 2 = 246 and y = -300 - 70 = -370.
 */
const ANCHORS = [
  ['LeftTop', '↖'],
  ['Top', '↑'],
  ['RightTop', '↗'],
  ['Left', '←'],
  ['Center', '·'],
  ['Right', '→'],
  ['LeftBottom', '↙'],
  ['Bottom', '↓'],
  ['RightBottom', '↘'],
];

export default (
  <Ground name="vEditorNodeController">
    <node name="CC_nodeTarget" y={-110} />
    <node name="CC_nodeGraphics" />
    <Caption text="坐标调整：" x={LEFT} y={410} />
    <node name="CC_nodeInputBoxX" x={LEFT} y={365} />
    <node name="CC_nodeInputBoxY" x={LEFT} y={299} />
    <Caption text="旋转度：" x={LEFT} y={253} />
    <node name="CC_nodeInputBoxRot" x={LEFT} y={208} />
    <Caption text="排序：" x={LEFT} y={162} />
    <node name="CC_nodeInputBoxOrder" x={LEFT} y={117} />
    <Text name="CC_labelPos" x={LEFT} y={70} fontSize={18} color={white} />

    <Caption text="缩放：" x={RIGHT} y={410} />
    <node name="CC_nodeInputBoxScaleX" x={RIGHT} y={365} />
    <node name="CC_nodeInputBoxScaleY" x={RIGHT} y={299} />
    <Button name="CC_buttonEqualScale" text="非等比缩放" kind="secondary" width={180} x={RIGHT} y={233} size={22} />
    <Caption text="斜切：" x={RIGHT} y={174} />
    <node name="CC_nodeInputBoxSkewX" x={RIGHT} y={130} />
    <node name="CC_nodeInputBoxSkewY" x={RIGHT} y={64} />

    <Caption text="锚点：" x={LEFT} y={-305} />
    <node name="CC_nodeInputBoxApx" x={LEFT} y={-355} />
    <node name="CC_nodeInputBoxApy" x={LEFT} y={-421} />
    {ANCHORS.map(([name, text], i) => (
      <Button
        name={`CC_buttonAnchor${name}`}
        text={text}
        kind="secondary"
        width={68}
        x={102 + 72 * (i % 3)}
        y={-300 - 70 * Math.floor(i / 3)}
      />
    ))}
    <sprite name="CC_nodePosDrag" frame="2d/ui/kit/knob" opacity={170} />
  </Ground>
);
