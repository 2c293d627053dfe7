/** How far the figure has got with a meal. */
export default (
  <node name="useProgress">
    <sprite name="track" frame="2d/ui/kit/barTrack" mode="sliced" width={96} height={20} />
    <sprite name="eatProgress" frame="2d/ui/kit/bar/green" mode="filled" width={88} height={14} />
  </node>
);
