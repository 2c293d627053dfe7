/*
 * Lays out a selling screen as a fixed tree: props choose the pictures and the title, while the
 * named nodes for icon, name, price and goods start empty. Order matters, as the counter comes
 * after the owner: its top is at 172 and the owner's feet at 106, so it covers the lowest 66. The
 * close button is a child of the shop front and therefore moves with the awning and sign. The grid
 * node for the goods, 520 by 521, lies within the tray of 548 by 560.
 */
import { Button } from './buttons';
import * as colours from './colours';
import { Bubble, MoneyPlate } from './hud';
import { ShopCounter, ShopFront, type ShopLook, ShopWall } from './shop';
import { CloseButton } from './surfaces';
import { Text } from './texts';

interface SellScreenProps {
  /**
   * One value picks the wall tiles, awning, sign and the title's outline colour, so these match.
   */
  look: ShopLook;
  title: string;
  /**
   * A whole frame path, unlike `owner`, `rest` and `tray`, which only complete one.
   */
  icon: string;
  /** who buys */
  owner: string;
  /** what the chosen thing lies on */
  rest: 'cushion' | 'bowl';
  /**
   * Ends the frame name, as in `tray-wood`; the picture is sliced to the tray's size.
   */
  tray: 'wood' | 'card';
}

/** Somebody buys what the player holds: one thing lies in front of them, the rest waits below. */
export const SellScreen = ({ look, title, icon, owner, rest, tray }: SellScreenProps) => (
  <node>
    <ShopWall look={look} />
    <sprite name="CC_spriteRays" frame="2d/ui/shop/rays" width={440} height={440} x={-166} y={262} opacity={150} />
    <skeleton
      name="CC_skeletonOwner"
      path={`2d/spine/${owner}`}
      animation="idle"
      width={72}
      height={115}
      anchorY={0}
      scale={1.74}
      x={190}
      y={106}
    />
    <ShopCounter y={172} />
    <ShopFront look={look} title={title} icon={icon}>
      <CloseButton x={252} y={470} />
    </ShopFront>
    <MoneyPlate name="gold" textName="CC_labelGold" width={150} x={197} y={386} />
    <Bubble name="CC_nodeBubble" textName="CC_labelBubble" textWidth={150} x={28} y={292} />
    <sprite frame={`2d/ui/shop/${rest}`} x={-166} y={184} />
    <node name="CC_nodeItemInfo">
      <node name="CC_nodeThing" x={-166} y={210}>
        <sprite name="CC_spriteIcon" width={136} height={136} y={64} />
      </node>
      <node name="card" x={18} y={216}>
        <sprite frame="2d/ui/shop/price-white" mode="sliced" width={162} height={92} />
        <Text name="CC_labelName" fontSize={22} bold width={148} height={32} y={24} />
        <layout width={150} height={40} grow={false} align="center" cross="center" spacing={5} y={-14} scaled>
          <sprite frame="2d/ui/kit/coin" width={26} height={26} />
          <Text name="CC_labelSellPrice" fontSize={28} bold color={colours.lip('orange')} />
        </layout>
      </node>
    </node>
    <sprite frame={`2d/ui/shop/tray-${tray}`} mode="sliced" width={548} height={560} y={-144} />
    <node name="CC_nodeSellItems" width={520} height={521} y={-143} />
    <Button name="CC_buttonSell" text="卖一个" kind="secondary" width={216} height={66} size={27} x={-162} y={-462} />
    <Button name="CC_buttonSellAll" text="一键出售" width={308} height={66} size={28} x={116} y={-462} />
  </node>
);
