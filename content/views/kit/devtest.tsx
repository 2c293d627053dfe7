import { SCREEN } from '../../screen';
import { white } from './colours';
import type { PartProps } from './props';
import { Bar, Box } from './surfaces';
import { Text } from './texts';

/** The plain ground of the developers' own screens. Their way back stands in the upper left corner. */
export const Ground = ({ name, title = '', children }: PartProps<{ name: string; title?: string }>) => (
  <node name={name} width={576} height={1024}>
    <Box name="CC_layoutBackground" {...SCREEN} radius={0} colour={0x2b3a4a} />
    <Text name="CC_labelTitle" text={title} fontSize={26} width={430} height={40} x={58} y={476} color={white} />
    {children}
  </node>
);

type SlideProps = PartProps<{ name: string; text: string }>;

/** A slider with its name: `CC_sliderMusic` and `CC_labelMusic` */
export const Slide = ({ name, text, ...rest }: SlideProps) => (
  <node {...rest} width={560} height={66}>
    <Text name={`CC_label${name}`} text={text} align="left" x={-270} fontSize={20} color={white} />
    <slider name={`CC_slider${name}`} width={290} height={66} x={110}>
      <Bar name="track" width={290} />
      <sprite name="handle" frame="2d/ui/kit/knob" />
    </slider>
  </node>
);
