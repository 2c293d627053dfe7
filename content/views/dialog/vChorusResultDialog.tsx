/*
 * Shows how the choir game ended. Success and failure are two complete scenes on the same stage,
 * both inactive at first, so one has to be switched on. They share the singers' places and the
 * teacher through two helpers. The pay label and the buttons lie outside both scenes and serve
 * either.
 */
import { SCREEN } from '../../screen';
import { BigWord, Box, Bubble, Button, Text } from '../kit';

/**
 * Back row of five, then a front row of four. The front row leaves 184 free between -92 and 92,
 * where the player stands in the success scene.
 */
const SINGERS = [
  ...[0, 1, 2, 3, 4].map((i) => ({ x: -156 + i * 78, y: 102 + (i % 2) * 6 })),
  ...[-176, -92, 92, 176].map((x, i) => ({ x, y: 42 + (i % 2) * 6 })),
];
/**
 * The kind is the start of the picture name, so each kind needs nine pictures, numbered 1 to 9:
 * 'shocked' gives shocked1 to shocked9. The nodes all share the name singer, so a search by name
 * cannot tell them apart.
 */
const choir = (kind: string) =>
  SINGERS.map(({ x, y }, i) => (
    <sprite name="singer" frame={`2d/ui/chorus/${kind}${i + 1}`} width={120} height={160} anchorY={0.05} x={x} y={y} />
  ));
/**
 * Same figure and ground line in both scenes; animation and x differ. With anchorY 0 the scale
 * grows the figure upwards from y = -144.
 */
const teacher = (animation: string, x: number) => (
  <skeleton
    path="2d/spine/npc_11"
    animation={animation}
    width={72}
    height={115}
    anchorY={0}
    scale={1.66}
    x={x}
    y={-144}
  />
);

/**
 * CC_buttonGoOn and CC_buttonReStart have the same size and place, so just one may be active at a
 * time; CC_buttonGoOn is the one at the start. The pay label is two nested boxes, 400 by 84 and
 * 386 by 70, which gives a yellow rim of 7.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/chorus/stage" width={768} height={1400} />
    <node name="CC_nodeSuc" active={false}>
      <node name="choir">{choir('singer')}</node>
      {teacher('happy', -166)}
      <skeleton
        path="2d/spine/nvzhu01"
        animation="happy"
        width={72}
        height={115}
        anchorY={0}
        scale={1.62}
        x={166}
        y={-144}
      />
      <node name="CC_nodeRoleSuc" y={-174}>
        <sprite frame="2d/people/shadow" width={120} height={34} />
        <skeleton
          name="skeleton"
          path="2d/spine/zhujue"
          animation="ty_idle02"
          width={72}
          height={115}
          anchorY={0}
          scale={2}
        />
      </node>
      <BigWord name="CC_nodeWord" text="满堂彩" size={112} y={364} />
    </node>
    <node name="CC_nodeFail" active={false}>
      {choir('shocked')}
      {teacher('talk', -110)}
      <skeleton
        path="2d/spine/zhujue"
        animation="sad"
        width={72}
        height={115}
        anchorY={0}
        scale={1.7}
        x={90}
        y={-144}
      />
      <Bubble text="跑调没关系，跑回来就行。" textWidth={270} x={-110} y={58} />
    </node>
    <node name="CC_nodeLabels" y={-234} active={false}>
      <Box width={400} height={84} radius={30} colour={0xffc62e}>
        <Box width={386} height={70} radius={20} colour={0x4a2a1c}>
          <Text text="本次薪资：" fontSize={27} bold color={0xffe9c9} x={-94} />
          <sprite frame="2d/ui/kit/coin" width={52} height={54} x={26} />
          <Text
            name="CC_labelMoney"
            text="48"
            fontSize={54}
            bold
            color={0xffe27a}
            outline={0xe2582c}
            outlineWidth={11}
            x={114}
          />
        </Box>
      </Box>
    </node>
    <node name="CC_nodeBtns" y={-337}>
      <Button name="CC_buttonSure" kind="secondary" text="确 定" width={196} height={74} size={30} x={-170} />
      <Button name="CC_buttonGoOn" text="继续挑战" width={324} height={74} size={33} x={106} />
      <Button name="CC_buttonReStart" active={false} text="重新挑战" width={324} height={74} size={33} x={106} />
    </node>
  </node>
);
