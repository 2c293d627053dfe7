import type { LightSpot } from '../../../src/engine/components/LightMap';
import { NIGHT_OUTSIDE } from '../../city/roomPlan';
import type { PartProps } from './props';

type Glow = Partial<LightSpot>;

/** Something that stands in the city, by the name it has there; the node is at its foot. */
export const CityThing = ({ thing, ...rest }: PartProps<{ thing: string }>) => (
  <node name={thing} {...rest} use={{ CityThing: { thing } }} />
);

/** Light that falls on everything around it, where the screen has a light of its own. */
export const Light = ({ glow, byNight, ...rest }: PartProps<{ glow: Glow; byNight?: boolean }>) => (
  <node {...rest} use={{ LitAtNight: { glows: [glow], ...(byNight ? {} : { startHour: 0, endHour: 24 }) } }} />
);

/** Night over a view that is painted in the sun; what stands after it stays bright. */
export const Nightfall = ({ children, ...area }: PartProps<{ width: number; height: number }>) => (
  <node use={{ LitAtNight: NIGHT_OUTSIDE }}>
    <sprite frame="2d/ui/_common/singleColor" {...area} color={0x161d4a} opacity={165} />
    {children}
  </node>
);
