/** Sparks that stay behind flying coins. */
export default (
  <particles
    name="streak"
    data={{
      frame: '2d/ui/kit/disc',
      max: 24,
      rate: 50,
      life: [0.2, 0.35],
      speed: [0, 25],
      size: [10, 16],
      endSize: 2,
      opacity: 200,
      colors: [0xffe27a, 0xffc62e, 0xfff7e6],
    }}
  />
);
