import { Light } from './city';
import type { PartProps } from './props';

/** A rickshaw to the right and its driver, with the player in it or waiting. The node is on the road below the axle. */
export const Rickshaw = ({ waiting, ...rest }: PartProps<{ waiting?: boolean }>) => (
  <node {...rest}>
    <sprite frame="2d/vehicle/rickshawBack" x={60} y={102} />
    {!waiting && (
      <skeleton
        name="role"
        path="2d/spine/zhujue"
        animation="ride"
        anchorY={0}
        width={72}
        height={115}
        x={-2}
        y={62}
        scaleX={-1}
      />
    )}
    <skeleton
      path="2d/spine/chefu"
      animation={waiting ? 'wave' : 'pull'}
      anchorY={0}
      width={72}
      height={115}
      x={152}
      scaleX={-1}
    />
    <sprite frame="2d/vehicle/rickshawFront" x={60} y={102} />
    <sprite name="wheel" frame="2d/vehicle/rickshawWheel" y={43} />
    <sprite frame="2d/vehicle/lantern" anchorY={1} x={62} y={172} />
    {!waiting && <Light byNight x={90} y={120} glow={{ color: 0xffb070, radius: 270 }} />}
  </node>
);
