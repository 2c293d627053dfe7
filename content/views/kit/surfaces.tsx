import { type Accent, white } from './colours';
import type { PartProps } from './props';
import { Bright } from './texts';

export type SizedProps = PartProps<{ width: number; height: number }>;

const sliced = (frame: string, below: number) =>
  function Surface({ width, height, children, ...rest }: SizedProps) {
    return (
      <node {...rest} width={width} height={height}>
        <sprite frame={`2d/ui/kit/${frame}`} mode="sliced" width={width} height={height + below} y={-below / 2} />
        {children}
      </node>
    );
  };

/** paper in an orange frame */
export const Panel = sliced('panel', 12);
/** one entry of a list */
export const Cell = sliced('cell', 4);
/** the chosen entry of a list */
export const CellOn = sliced('cellOn', 4);
/** a hollow in the paper */
export const Tray = sliced('tray', 0);
/** orange border around a list; its tab row stands on the upper edge */
export const ListFrame = sliced('list', 0);
/** white hollow for something to type */
export const Field = sliced('field', 0);
export const MapFrame = sliced('mapFrame', 6);
export const Portrait = sliced('portrait', 6);

/** dark reading plate with round ends, 40 high */
export function Plate({ width, height = 40, children, ...rest }: PartProps<{ width: number; height?: number }>) {
  return (
    <node {...rest} width={width} height={height}>
      <sprite frame="2d/ui/kit/plate" mode="sliced" width={width} height={height} />
      {children}
    </node>
  );
}

/** a box of one colour with round corners */
export function Box({
  width,
  height,
  radius = 14,
  colour = white,
  opacity = 255,
  children,
  ...rest
}: SizedProps & { radius?: 0 | 8 | 14 | 20 | 30; colour?: number }) {
  const frame = radius ? `2d/ui/kit/round${radius}` : '2d/ui/_common/singleColor';
  return (
    <node {...rest} width={width} height={height}>
      <sprite frame={frame} mode="sliced" width={width} height={height} color={colour} opacity={opacity} />
      {children}
    </node>
  );
}

type RibbonProps = PartProps<{ text: string; textName?: string; width?: number }>;

/** The title of a panel: its middle stands on the panel's upper edge. `width` is that of the plate. */
export function Ribbon({ text, name = 'ribbon', textName = `${name}Text`, width, children, ...rest }: RibbonProps) {
  const plate = width ?? Math.max(220, text.length * 32 + 96);
  return (
    <node {...rest} name={name} width={plate} height={58}>
      <sprite frame="2d/ui/kit/ribbon" mode="sliced" width={plate + 64} height={69} y={-5.5} />
      <Bright
        name={textName}
        text={text}
        fontSize={30}
        spacing={2}
        outline={0x94301a}
        outlineWidth={6}
        width={plate - 32}
        height={48}
      />
      {children}
    </node>
  );
}

export function CloseButton({ name = 'CC_buttonClose', ...rest }: PartProps) {
  return (
    <node {...rest} name={name} width={72} height={72} use={{ ScleableButton: {}, ...rest.use }}>
      <sprite frame="2d/ui/kit/close" y={-2.5} />
    </node>
  );
}

type DialogProps = SizedProps & {
  title: string;
  titleName?: string;
  /** name of the close button; false: none */
  close?: string | false;
};

/** The usual dialog: a panel with a title ribbon and a close button. Touches on it reach nothing behind. */
export function Dialog({ title, titleName = 'title', close = 'CC_buttonClose', children, ...rest }: DialogProps) {
  return (
    <Panel {...rest} use={{ BlockTouch: {}, ...rest.use }}>
      {children}
      <Ribbon name={`${titleName}Ribbon`} text={title} textName={titleName} y={rest.height / 2} />
      {!!close && <CloseButton name={close} x={rest.width / 2 - 22} y={rest.height / 2 - 14} />}
    </Panel>
  );
}

type BarProps = PartProps<{ width: number; height?: number; colour?: Accent; progress?: number }>;

/** Progress bar: set `progress` of its ProgressBar. */
export function Bar({ width, height = 20, colour = 'green', progress = 0, children, ...rest }: BarProps) {
  const length = width - 6;
  const bar = `2d/ui/kit/bar/${colour === 'grey' ? 'blue' : colour}`;
  const use = { ProgressBar: { fullLength: length, progress }, ...rest.use };
  return (
    <sprite {...rest} frame="2d/ui/kit/barTrack" mode="sliced" width={width} height={height} use={use}>
      <sprite name="bar" frame={bar} mode="sliced" width={length} height={height - 6} anchorX={0} x={-length / 2} />
      {children}
    </sprite>
  );
}
