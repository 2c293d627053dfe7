import { type Accent, ink2, lip, white } from './colours';
import type { PartProps } from './props';
import { Bright, Text } from './texts';

export type ButtonKind = 'primary' | 'secondary' | 'ok' | 'danger' | 'yellow' | 'advert' | 'disabled';

const COLOURS: Record<ButtonKind, Accent> = {
  primary: 'orange',
  secondary: 'blue',
  ok: 'green',
  danger: 'red',
  yellow: 'yellow',
  advert: 'purple',
  disabled: 'grey',
};

type ButtonProps = PartProps<{
  name: string;
  text: string;
  kind?: ButtonKind;
  width?: number;
  height?: number;
  /** font size */
  size?: number;
  textName?: string;
  /** picture left of the text; adverts have their mark */
  icon?: string;
  iconName?: string;
}>;

/** The label is called like the button with "Text" behind, a picture with "Icon" behind. */
export function Button({
  name,
  text,
  kind = 'primary',
  width = 200,
  height = 64,
  size = Math.round(height * 0.4),
  textName = `${name}Text`,
  icon = kind === 'advert' ? '2d/ui/kit/advert' : undefined,
  iconName = `${name}Icon`,
  children,
  ...rest
}: ButtonProps) {
  const colour = COLOURS[kind];
  const face = height <= 52 ? 46 : height <= 65 ? 58 : 72;
  const look = { name: textName, text, fontSize: size, outline: lip(colour) };
  return (
    <node {...rest} name={name} width={width} height={height} use={{ ScleableButton: {}, ...rest.use }}>
      <sprite frame={`2d/ui/kit/button/${colour}${face}`} mode="sliced" width={width} height={height + 10} y={-5} />
      {icon ? (
        <layout
          width={width - 20}
          height={height}
          grow={false}
          align="center"
          cross="center"
          spacing={size * 0.3}
          scaled
        >
          <sprite name={iconName} frame={icon} scale={kind === 'advert' ? size / 26 : 1} />
          <Bright {...look} />
        </layout>
      ) : (
        <Bright {...look} width={width - 20} height={height - 8} />
      )}
      {children}
    </node>
  );
}

type OptionProps = PartProps<{
  name: string;
  text: string;
  kind?: 'blue' | 'yellow' | 'grey';
  width?: number;
  textName?: string;
  /** hidden nodes left of the text: "…Advert" and "…Task" */
  marks?: boolean;
}>;

/** Answers in stories and chats stand so far apart that a thumb hits the right one. */
export const OPTION_GAP = 66;

/** One of them. */
export function Option({
  name,
  text,
  kind = 'blue',
  width = 412,
  textName = `${name}Text`,
  marks = false,
  children,
  ...rest
}: OptionProps) {
  const yellow = kind === 'yellow';
  const frame = { blue: 'optionBlue', yellow: 'optionYellow', grey: 'optionGrey' }[kind];
  return (
    <node {...rest} name={name} width={width} height={58} use={{ ScleableButton: {}, ...rest.use }}>
      <sprite name="face" frame={`2d/ui/kit/${frame}`} mode="sliced" width={width} height={58} y={-2} />
      <layout width={width - (marks ? 88 : 28)} height={54} grow={false} align="center" cross="center" spacing={9}>
        {marks && <sprite name={`${name}Advert`} frame="2d/ui/kit/advert" active={false} />}
        <Bright
          name={textName}
          text={text}
          fontSize={23}
          color={yellow ? 0x7a4200 : white}
          outline={yellow ? 0xffe28a : lip(kind === 'grey' ? 'grey' : 'blue')}
        />
      </layout>
      {marks && <sprite name={`${name}Task`} frame="2d/ui/kit/urgent" x={29 - width / 2} active={yellow} />}
      {children}
    </node>
  );
}

type TabProps = PartProps<{ name: string; text: string; on?: boolean; width?: number }>;

/** Tab of a list. Shows its child "on" or its child "off"; the lower edge touches the list's border. */
export function Tab({ name, text, on = false, width = 100, children, ...rest }: TabProps) {
  return (
    <node {...rest} name={name} width={width} height={56} use={{ ScleableButton: {}, ...rest.use }}>
      <node name="on" active={on} width={width} height={56}>
        <sprite frame="2d/ui/kit/tabOn" mode="sliced" width={width} height={56} />
        <Bright text={text} fontSize={24} outline={lip('orange')} width={width - 14} height={40} y={1} />
      </node>
      <node name="off" active={!on} width={width} height={56}>
        <sprite frame="2d/ui/kit/tabOff" mode="sliced" width={width} height={56} />
        <Text text={text} fontSize={22} bold color={ink2} width={width - 14} height={40} y={-2} />
      </node>
      {children}
    </node>
  );
}

type HudButtonProps = PartProps<{
  name: string;
  icon: string;
  label?: string;
  /** radius: 40, or 25 for the small ones */
  r?: number;
  iconName?: string;
  iconSize?: number;
}>;

/** so much of the name hangs below the face */
const NAME = 22;

/** A round button's box, which takes the name below it in: both answer. The origin stays in the middle of the face. */
export const roundBox = (size: number, named = true) => {
  const below = named ? NAME : 0;
  return { width: size, height: size + below, anchorY: (size / 2 + below) / (size + below) };
};

/** Round button over the world, with its name below it. */
export function HudButton({
  name,
  icon,
  label,
  r = 40,
  iconName = `${name}Icon`,
  iconSize = r * 1.24,
  children,
  ...rest
}: HudButtonProps) {
  const touch = Math.max(72, 2 * r);
  const face = r > 30 ? 'hudButton' : 'hudButtonSmall';
  return (
    <node {...rest} name={name} {...roundBox(touch, !!label)} use={{ ScleableButton: {}, ...rest.use }}>
      <sprite frame={`2d/ui/kit/${face}`} width={2 * r} height={2 * r + 5} y={-2.5} />
      <sprite name={iconName} frame={icon} width={iconSize} height={iconSize} y={r * 0.06} />
      {!!label && <Bright name={`${name}Text`} text={label} fontSize={19} outlineWidth={5} y={-r - 5} />}
      {children}
    </node>
  );
}

/** Picture without a face that can be tapped. */
export function PictureButton({
  name,
  frame,
  width = 72,
  height = 72,
  children,
  ...rest
}: PartProps<{ name: string; frame: string }>) {
  return (
    <node {...rest} name={name} width={width} height={height} use={{ ScleableButton: {}, ...rest.use }}>
      <sprite name={`${name}Icon`} frame={frame} />
      {children}
    </node>
  );
}
