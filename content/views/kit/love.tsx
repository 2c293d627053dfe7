/*
 * Draws the love book's frame, its taped photos and the cards for gifts, given or locked. Gift and
 * GiftLock differ in background and icon but share GiftText, which works out the room left beside
 * the icon. GiftCard draws both states itself from two tables. The descriptions stay empty here
 * and are found by the name "labelDesc".
 */
import { ink2, white } from './colours';
import type { PartProps } from './props';
import { CloseButton, type SizedProps } from './surfaces';
import { Bright, Text } from './texts';

/** Parts of the love book, the only one in pink. */

export const pinkLip = 0xd23f70;
/**
 * Text colour of a given gift, shared by Gift and GiftCard so that both match.
 */
const violet = 0x5d2f8f;

/** Its usual dialog. Touches on it reach nothing behind. */
export function LoveBook({
  title,
  titleName = 'title',
  width,
  height,
  children,
  ...rest
}: SizedProps & { title: string; titleName?: string }) {
  // Ribbon and close button come after the children, so content that reaches the upper edge cannot
  // cover them. The ribbon's node takes its name from the title's: "title" gives "titleRibbon".
  return (
    <node {...rest} width={width} height={height} use={{ BlockTouch: {}, ...rest.use }}>
      <sprite frame="2d/love/book" mode="sliced" width={width} height={height + 12} y={-6} />
      {children}
      <node name={`${titleName}Ribbon`} width={220} height={58} y={height / 2}>
        <sprite frame="2d/love/ribbon" mode="sliced" width={284} height={69} y={-5.5} />
        <Bright name={titleName} text={title} fontSize={30} spacing={2} outline={pinkLip} width={188} height={48} />
      </node>
      <CloseButton x={width / 2 - 22} y={height / 2 - 14} />
    </node>
  );
}

type PhotoProps = SizedProps & {
  /**
   * Colour of the tape.
   */
  tape: number;
  pictureName?: string;
  frame?: string;
  /**
   * Size of the picture, without the paper's margin.
   */
  inner: [width: number, height: number];
};

/** A photo that is taped to the page; its picture lies in the upper part. */
export function Photo({ width, height, inner, tape, pictureName, frame = '', children, ...rest }: PhotoProps) {
  const [w, h] = inner;
  // The margin at the sides is used at the top as well, and the rest of the height is left below
  // for writing. Paper of 200 by 240 with a picture of 180 by 180 has a margin of 10; the
  // picture's y is 30 - 10 = 20, and its upper edge 110, 10 below the paper's.
  const margin = (width - w) / 2;
  // The tape grows only on paper wider than 200; at exactly 200 it keeps its size.
  return (
    <node {...rest} width={width} height={height}>
      <sprite frame="2d/love/paper" mode="sliced" width={width + 2} height={height + 7} x={1} y={-3.5} />
      <sprite name={pictureName} frame={frame} width={w} height={h} y={(height - h) / 2 - margin} />
      {children}
      <sprite frame="2d/love/tape" y={height / 2} scale={width > 200 ? 1.7 : 1} angle={4} color={tape} />
    </node>
  );
}

type GiftProps = SizedProps & { size?: number };

/** What she gives the player's eye. Children "labelDesc" and, before it is given, "bg", which a tap lets fade. */
export function Gift({ width, height, size = 18, ...rest }: GiftProps) {
  // Follows the height until 80, where 0.45 of it reaches 36, so that tall cards leave their width
  // to the text.
  const icon = Math.min(36, height * 0.45);
  return (
    <node {...rest} width={width} height={height}>
      <sprite frame="2d/love/gift" mode="sliced" width={width} height={height + 4} y={-2} />
      <sprite frame="2d/ui/kit/eye" width={icon} height={icon} x={icon * 0.72 - width / 2} />
      <GiftText width={width} icon={icon} size={size} color={violet} height={height} />
    </node>
  );
}

/**
 * The locked form, which can be tapped. The lock is a child of "bg", so hiding "bg" takes it away
 * too, while "labelDesc" stands beside it and stays.
 */
export function GiftLock({ width, height, size = 18, ...rest }: GiftProps) {
  const icon = Math.min(36, height * 0.42);
  return (
    <node {...rest} width={width} height={height} use={{ ScleableButton: {}, ...rest.use }}>
      <sprite name="bg" frame="2d/love/giftLocked" mode="sliced" width={width} height={height + 4} y={-2}>
        <sprite frame="2d/ui/kit/lock" width={icon} height={icon} x={icon * 0.75 - width / 2} y={2} />
      </sprite>
      <GiftText width={width} icon={icon} size={size} color={ink2} height={height} />
    </node>
  );
}

/**
 * Puts the description to the right of the icon. It needs the same `icon` size the card was drawn
 * with, or text and picture overlap.
 */
function GiftText({
  width,
  height,
  icon,
  size,
  color,
}: PartProps<{ width: number; height: number; icon: number; size: number; color: number }>) {
  // Leaves out the icon with its margins and 4 at either side. For a width of 200 and an icon of
  // 36 that is 200 - 45 - 8 = 147.
  const room = width - icon * 1.25 - 8;
  // x is the middle of that room, measured from the right edge: 100 - 4 - 73.5 = 22.5, so the text
  // spans -51 to 96, and the icon ends near -56.
  return (
    <Text
      name="labelDesc"
      fontSize={size}
      lineHeight={Math.round(size * 1.25)}
      bold
      color={color}
      x={width / 2 - 4 - room / 2}
      width={room}
      height={height - 8}
    />
  );
}

/**
 * Look of a given gift. LOCKED needs the same keys, since GiftCard reads either table in the same
 * way.
 */
const GIVEN = {
  frame: '2d/love/gift',
  icon: '2d/ui/kit/eye',
  iconSize: 48,
  disc: white,
  soft: 0x8a62c9,
  color: violet,
};
const LOCKED = {
  frame: '2d/love/giftLocked',
  icon: '2d/ui/kit/lock',
  iconSize: 34,
  disc: 0xe0cba2,
  soft: ink2,
  color: 0x7a5236,
};

/** The same with room for a heading: what it is, or what it waits for. */
export function GiftCard({
  width,
  height,
  title,
  bLocked,
  ...rest
}: SizedProps & { title: string; bLocked?: boolean }) {
  // Without `bLocked` the card counts as given.
  const { frame, icon, iconSize, disc, soft, color } = bLocked ? LOCKED : GIVEN;
  // Left edge of both texts, 12 beyond the disc, which ends 42 + 30 = 72 from the card's edge. The
  // description's width, the card's less 92, then leaves 8 free at the right.
  const left = 84 - width / 2;
  return (
    <node {...rest} width={width} height={height}>
      <sprite frame={frame} mode="sliced" width={width} height={height + 4} y={-2} />
      <sprite frame="2d/ui/kit/disc" color={disc} width={60} height={60} x={42 - width / 2}>
        <sprite frame={icon} width={iconSize} height={iconSize} />
      </sprite>
      <Text text={title} align="left" fontSize={18} color={soft} x={left} y={15} />
      <Text
        name="labelDesc"
        align="left"
        bold
        fontSize={20}
        color={color}
        x={left}
        y={-13}
        width={width - 92}
        height={30}
      />
    </node>
  );
}
