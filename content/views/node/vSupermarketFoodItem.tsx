/*
 * Draws one place on a shelf as a button: goods, a price plate, a tag with the amount left and a
 * sold-out picture that starts hidden. The goods node holds three separate pieces and also the
 * single CC_spriteItem, and there are two price plates, of which the normal one starts active.
 */
import { Bright, colours, Text } from '../kit';

/**
 * The suffix decides names, colour and state together: Dis gives CC_nodeDiscount with labels such
 * as CC_labelPriceDis and a red price, inactive. Both plates stand at the same spot, so when one
 * is shown the other has to be hidden.
 */
const Price = ({ card, suffix }: { card: 'white' | 'yellow'; suffix: '' | 'Dis' }) => (
  <node name={suffix ? 'CC_nodeDiscount' : 'CC_nodeNormal'} y={-71} active={!suffix}>
    <sprite name="card" frame={`2d/ui/shop/price-${card}`} mode="sliced" width={160} height={71} y={-1} />
    <Text name={`CC_labelItemName${suffix}`} fontSize={19} bold width={148} height={28} y={17} />
    <layout width={150} height={36} grow={false} align="center" cross="center" spacing={4} y={-12} scaled>
      <sprite frame="2d/ui/kit/coin" width={23} height={23} />
      <Text name={`CC_labelPrice${suffix}`} fontSize={25} bold color={suffix ? 0xbd2f2f : colours.lip('orange')} />
      <Text text="/" fontSize={18} color={colours.ink2} />
      <Text name={`CC_labelUnitName${suffix}`} fontSize={18} bold color={colours.ink2} />
    </layout>
  </node>
);

/**
 * The origin is where the piece stands: the shadow is centred there and the picture is raised by
 * 0.48 of its size. At 106 that is about 51, so its lower edge dips some 2 below the origin.
 */
const Piece = ({ name, size, x, y }: { name: string; size: number; x: number; y: number }) => (
  <node name={name} x={x} y={y}>
    <sprite frame="2d/ui/kit/shadow" width={size * 0.8} height={size * 0.15} x={3} />
    <sprite name="picture" width={size} height={size} y={size * 0.48} />
  </node>
);

/**
 * Order makes the depth: left and right stand 12 higher and are drawn first, so front overlaps
 * their inner sides. CC_spriteItem has the size and height of front's picture.
 */
export default (
  <node name="CC_buttonFood" width={180} height={240} use={{ ScleableButton: {} }}>
    <sprite frame="2d/ui/shop/shelf" />
    <node name="CC_nodeGoods" y={-26}>
      <Piece name="left" size={74} x={-50} y={12} />
      <Piece name="right" size={74} x={50} y={12} />
      <Piece name="front" size={106} x={0} y={0} />
      <sprite name="CC_spriteItem" width={106} height={106} y={51} />
      <sprite name="CC_spriteAbout" width={36} height={36} x={3} y={55} active={false} />
    </node>
    <Price card="white" suffix="" />
    <Price card="yellow" suffix="Dis" />
    <sprite name="CC_spriteRest" frame="2d/ui/shop/tag-green" mode="sliced" width={58} height={32} x={53} y={92}>
      <Bright name="CC_labelRestAmount" fontSize={18} outline={colours.lip('green')} outlineWidth={4} y={2} />
    </sprite>
    <sprite name="CC_nodeNoNum" frame="2d/ui/shop/sold-out" y={28} active={false} />
  </node>
);
