/*
 * Draws an item slot from layers, bottom to top: quality, icon, amount, the ring "chosen" and the
 * caller's children. Nearly all measures derive from `size`, so a slot scales as a whole, though
 * the amount's type does not.
 */
import { ink } from './colours';
import type { PartProps } from './props';
import { Bright } from './texts';

type SlotProps = PartProps<{
  name: string;
  icon?: string;
  count?: number | string;
  /**
   * Picks the background: 3 gives the frame slot3.
   */
  quality?: 0 | 1 | 2 | 3 | 4;
  size?: number;
  /** reacts to taps */
  button?: boolean;
  iconName?: string;
  countName?: string;
}>;

/**
 * Item slot, 94 wide unless told otherwise. Inside: sprite "quality" (frames 2d/ui/kit/slot0 to slot4), the icon, the
 * amount, and the hidden ring "chosen".
 */
export function Slot({
  name,
  icon = '',
  count = '',
  quality = 0,
  size = 94,
  button = false,
  iconName = `${name}Icon`,
  countName = `${name}Count`,
  children,
  ...rest
}: SlotProps) {
  // The caller's own components come last, so settings given for ScleableButton win over the empty
  // ones here.
  const use = button ? { ScleableButton: {}, ...rest.use } : rest.use;
  // With a size of 94 the icon is about 62 wide and 6 above the middle, the amount ends 8 from the
  // right edge, and the ring is 104, 5 beyond each side.
  return (
    <node {...rest} name={name} width={size} height={size} use={use}>
      <sprite name="quality" frame={`2d/ui/kit/slot${quality}`} width={size} height={size} />
      <sprite name={iconName} frame={icon} width={size * 0.66} height={size * 0.66} y={size * 0.064} />
      <Bright
        name={countName}
        text={count}
        align="right"
        outline={ink}
        outlineWidth={5}
        x={size / 2 - 8}
        y={16 - size / 2}
      />
      <sprite
        name="chosen"
        frame="2d/ui/kit/slotOn"
        mode="sliced"
        width={size + 10}
        height={size + 10}
        active={false}
      />
      {children}
    </node>
  );
}
