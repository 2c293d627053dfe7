/*
 * Lays out the supermarket's buying screen: wall, shopkeeper between two counters, then the
 * cabinet with an empty node for the goods, and the controls on top. What comes later is drawn
 * over what came before, so the order of the siblings is the depth of the scene. Paging buttons,
 * wheel and the restocking text start hidden.
 */
import {
  Bright,
  Button,
  CloseButton,
  colours,
  HudButton,
  MoneyPlate,
  ShopCounter,
  ShopFront,
  ShopWall,
  Text,
} from '../kit';

/**
 * Not the kit's Tab, which swaps "on" and "off": here "select" lies over the unselected face and
 * hides it while active. The label comes last so that it is seen in both states.
 */
const Tab = () => (
  <node name="CC_buttonOption1" width={146} height={56} x={-191} y={380} use={{ ScleableButton: {} }}>
    <sprite frame="2d/ui/kit/tabOff" mode="sliced" width={146} height={56} />
    <sprite name="select" frame="2d/ui/kit/tabOn" mode="sliced" width={146} height={56} />
    <Bright text="今日货架" fontSize={24} outline={colours.lip('orange')} y={2} />
  </node>
);

/**
 * CC_buttonTurntable and CC_buttonPrev have the same place, x -128 and y -442. Both start hidden;
 * if both were shown, the second would cover the first.
 */
export default (
  <node>
    <ShopWall look="green" />
    <ShopCounter y={-380} />
    <skeleton
      name="CC_skeletonOwner"
      path="2d/spine/npc_03"
      animation="idle"
      width={72}
      height={115}
      anchorY={0}
      scale={1.5}
      y={-560}
    />
    {/* tall phones see what she stands behind */}
    <ShopCounter y={-512} />
    <ShopFront look="green" title="惠民超市" icon="2d/ui/shop/icon-greens">
      <CloseButton x={252} y={470} />
    </ShopFront>
    <sprite frame="2d/ui/shop/cabinet" mode="sliced" width={560} height={746} y={-13} />
    <node name="CC_nodeListFood1" width={540} height={720} x={0} y={-10} />
    <Tab />
    <MoneyPlate name="gold" textName="CC_labelGold" width={166} x={189} y={386} />
    <node name="CC_nodeBeiHuo" active={false}>
      <Text text="正在备货…" fontSize={34} bold color={colours.white} />
    </node>
    <HudButton name="CC_buttonBag" icon="2d/ui/icon/bag" label="背包" x={-232} y={-442} />
    <HudButton name="CC_buttonTurntable" icon="2d/ui/shop/wheel" label="转盘" x={-128} y={-442} active={false} />
    <HudButton name="CC_buttonPrev" icon="2d/ui/shop/back" label="上一页" x={-128} y={-442} active={false} />
    <Button name="CC_buttonNext" text="下一页 >" width={166} height={66} size={27} x={189} y={-445} active={false} />
  </node>
);
