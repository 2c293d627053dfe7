/*
 * Draws a phone's frame and the upper end of its screen. The shell stops touches and holds its
 * children; the header sets a title over the status row. That row starts with empty labels and
 * hands them to PhoneClock by name.
 */
import { ref } from '../../../src/engine/template/elements';
import { choc, lip } from './colours';
import type { PartProps } from './props';
import type { SizedProps } from './surfaces';
import { Bright } from './texts';

/**
 * The sprite keeps the node's left and upper edges: at 400 by 700 it is 404 by 714, so it reaches
 * 4 past the right and 14 below. A caller's `use` adds to BlockTouch.
 */
export function PhoneShell({ width, height, children, ...rest }: SizedProps) {
  return (
    <node {...rest} width={width} height={height} use={{ BlockTouch: {}, ...rest.use }}>
      <sprite frame="2d/ui/kit/phone" mode="sliced" width={width + 4} height={height + 14} x={2} y={-7} />
      {children}
    </node>
  );
}

/** Weekday, time, signal and battery at the upper edge of the phone's screen; it goes with the game's clock. */
export function PhoneStatus({
  width,
  dayName = 'phoneDay',
  timeName = 'phoneTime',
  ...rest
}: PartProps<{ width: number; dayName?: string; timeName?: string }>) {
  const text = { text: '', outline: choc, outlineWidth: 3 };
  const use = { PhoneClock: { day: ref(dayName), time: ref(timeName) } };
  return (
    <node {...rest} width={width} height={40} use={use}>
      <Bright name={dayName} {...text} fontSize={19} align="left" x={34 - width / 2} />
      <Bright name={timeName} {...text} fontSize={20} />
      <sprite frame="2d/ui/kit/phoneSignal" x={width / 2 - 68} />
    </node>
  );
}

type HeaderProps = PartProps<{ width: number; height?: number; title?: string; titleName?: string }>;

/** Orange upper end of the phone's screen. */
export function PhoneHeader({
  width,
  height = 114,
  title = '',
  titleName = 'phoneTitle',
  children,
  ...rest
}: HeaderProps) {
  // Clock labels take their names from `titleName`, so headers with different ones stay apart. At
  // height 114 the status row is centred at y 31.
  return (
    <node {...rest} width={width} height={height}>
      <sprite frame="2d/ui/kit/phoneHeader" mode="sliced" width={width} height={height} />
      <Bright name={titleName} text={title} fontSize={28} outline={lip('orange')} y={-18} />
      <PhoneStatus width={width} dayName={`${titleName}Day`} timeName={`${titleName}Time`} y={height / 2 - 26} />
      {children}
    </node>
  );
}
