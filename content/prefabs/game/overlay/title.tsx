import { Bright } from '../../../views/kit';

/** The plate over somebody whom the player can talk to or use. As wide as its text; one of the signs is shown. */

const Sign = ({ name, frame }: { name: string; frame: string }) => (
  <sprite name={name} frame={frame} width={26} height={26} active={false} />
);

export default (
  <node name="title" width={120} height={72}>
    <sprite name="bg" frame="2d/ui/kit/talk" mode="sliced" width={120} height={48} />
    <node name="node" y={2} use={{ Layout: { grow: false } }}>
      <Sign name="dialogue" frame="2d/ui/kit/talkMark" />
      <Sign name="tanhao" frame="2d/ui/kit/urgent" />
      <Sign name="take" frame="2d/thing/hand" />
      <Sign name="feedDog" frame="2d/item/bone" />
      <Sign name="feedCat" frame="2d/item/fish" />
      <Sign name="feedBird" frame="2d/item/seeds" />
      <Sign name="clean" frame="2d/item/broom" />
      <Bright name="label" />
    </node>
  </node>
);
