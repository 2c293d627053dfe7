import { SCREEN } from '../../screen';
import { white } from './colours';
import type { PartProps } from './props';
import { Bright } from './texts';

export type ShopLook = 'green' | 'blue' | 'brown';

const OUTLINES: Record<ShopLook, number> = { green: 0x14663a, blue: 0x1a5f9a, brown: 0x6b4524 };
const STRIPES = 116;
/** edge of the upper end of a small screen */
const TOP = 512;

/** Wall of a shop; touches on it reach nothing behind. */
export const ShopWall = ({ look, children }: PartProps<{ look: ShopLook }>) => (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame={`2d/ui/shop/tiles-${look}`} mode="tiled" {...SCREEN} />
    {children}
  </node>
);

/** Awning and sign, at the upper edge of every screen: bind it as `CC_LT_nodeFront`. */
export const ShopFront = ({
  look,
  title,
  icon,
  children,
}: PartProps<{ look: ShopLook; title: string; icon: string }>) => (
  <node name="CC_LT_nodeFront">
    {[-3, -2, -1, 0, 1, 2, 3].map((place) => (
      <sprite frame={`2d/ui/shop/awning-${look}`} x={place * STRIPES} y={TOP + 48} />
    ))}
    <sprite frame={`2d/ui/shop/sign-${look}`} mode="sliced" width={294} height={82} y={TOP - 54} />
    <sprite frame={icon} width={48} height={48} x={-105} y={TOP - 51} />
    <Bright
      name="CC_labelSign"
      text={title}
      fontSize={42}
      spacing={4}
      color={white}
      outline={OUTLINES[look]}
      outlineWidth={8}
      x={25}
      y={TOP - 50}
      width={206}
      height={60}
    />
    {children}
  </node>
);

/** goes on to both sides and below */
export const ShopCounter = ({ y }: { y: number }) => (
  <node>
    <sprite frame="2d/ui/_common/singleColor" color={0x8f5230} width={SCREEN.width} height={1000} y={y - 600} />
    <sprite frame="2d/ui/shop/counter" mode="tiled" width={SCREEN.width} height={132} y={y - 66} />
  </node>
);
