/*
 * Stacks three plates, each with icon, amount and plus button, in a vertical layout.
 */
import { colours, PictureButton, Plate, Text } from '../kit';

interface PartProps {
  /**
   * Becomes part of four node names: Gold gives CC_nodeGold, CC_nodeIconGold, CC_labelAmountGold
   * and CC_buttonGold.
   */
  kind: 'Gold' | 'Diamond' | 'Energy';
  y: number;
  children?: ReturnType<typeof Text>;
}

const Part = ({ kind, y, children }: PartProps) => (
  <Plate name={`CC_node${kind}`} width={160} y={y}>
    <sprite name={`CC_nodeIcon${kind}`} width={38} height={38} x={-62} />
    <Text name={`CC_labelAmount${kind}`} fontSize={21} bold color={colours.gold} x={4} width={80} height={34} />
    <PictureButton name={`CC_button${kind}`} frame="2d/ui/kit/plus" width={44} height={48} x={62} />
    {children}
  </Plate>
);

/**
 * The plates step by 66; less the spacing of 26 that is 40 a plate, and 3 * 40 + 2 * 26 makes the
 * height of 172.
 */
export default (
  <node>
    <layout name="CC_layoutNode" direction="vertical" width={160} height={172} spacing={26}>
      <Part kind="Gold" y={66} />
      <Part kind="Diamond" y={0} />
      <Part kind="Energy" y={-66}>
        <Text name="CC_labelCountDownEnergy" fontSize={18} color={0xffdf9e} y={-30} />
      </Part>
    </layout>
  </node>
);
