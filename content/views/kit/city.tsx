import type { LightSpot } from '../../../src/engine/components/LightMap';
import type { PartProps } from './props';

type Glow = Partial<LightSpot>;

/** Something that stands in the city, by the name it has there; the node is at its foot. */
export const CityThing = ({ thing, ...rest }: PartProps<{ thing: string }>) => (
  <node name={thing} {...rest} use={{ CityThing: { thing } }} />
);

/** Light that falls on everything around it, day and night, where the screen has a light of its own. */
export const Light = ({ glow, ...rest }: PartProps<{ glow: Glow }>) => (
  <node {...rest} use={{ LitAtNight: { startHour: 0, endHour: 24, glows: [glow] } }} />
);
