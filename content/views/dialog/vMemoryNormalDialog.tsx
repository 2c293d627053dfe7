/*
 * Sets a counter with a progress strip, an empty pile, a hidden photograph to copy from and a hint
 * to tap on. The full-screen touch node lies just above the counter picture, and the strip, pile
 * and hint are drawn over it.
 */
import { SCREEN } from '../../screen';
import { Bright, Text } from '../kit';

/** Photographs on a counter. The dialog copies one for each page and sizes it by its picture. */
const Photo = () => (
  <node name="CC_nodePhoto" width={500} height={748} active={false}>
    <sprite name="paper" frame="2d/ui/album/paper" mode="sliced" width={506} height={760} x={3} y={-6} />
    <sprite name="picture" anchorX={0} anchorY={1} x={-230} fitNode={false} />
    <Text name="text" text="" fontSize={26} lineHeight={42} width={472} height={126} />
    <sprite name="tape" frame="2d/ui/album/tape" angle={2}>
      <Text name="title" text="" fontSize={26} bold spacing={3} width={210} height={40} />
    </sprite>
  </node>
);

/**
 * The filled noodle sits at the same x as the strip beneath it and starts at fillRange 0, so none
 * of it shows at first. The stop mark starts at -142, between the bowl at -234 and the home at
 * 220.
 */
const Way = () => (
  <node y={-390}>
    <sprite frame="2d/ui/album/way" x={-16} />
    <sprite name="CC_spriteNoodle" frame="2d/ui/album/noodle" mode="filled" fillRange={0} x={-16} />
    <sprite frame="2d/ui/album/bowl" x={-234} y={-38} />
    <sprite frame="2d/ui/album/home" x={220} y={4} />
    <sprite name="CC_nodeStop" frame="2d/ui/album/stop" x={-142} />
  </node>
);

/**
 * CC_nodePile comes after the strip, so photographs put into it cover the strip where they
 * overlap.
 */
export default (
  <node name="vMemoryNormalDialog" width={576} height={1024}>
    <sprite frame="2d/ui/album/counter" />
    <node name="CC_nodeTouch" {...SCREEN} />
    <Way />
    <node name="CC_nodePile" y={60} />
    <Photo />
    <Bright
      name="CC_labelTip"
      text="点击继续"
      fontSize={24}
      spacing={3}
      color={0xffe9c9}
      outline={0x3a1d12}
      x={16}
      y={-454}
    />
  </node>
);
