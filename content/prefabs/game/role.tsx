/*
 * Builds the player's prefab as one tree: a physics body at the root, under it the animated
 * skeleton, a fishing rod, a sprite to ride and the two halves of a vehicle. The small components
 * return pieces of that tree, and the default export at the end puts them together. Names that
 * begin with ATTACHED_NODE nest in each other, so a piece moves with all that stand above it. The
 * vehicles, the rod, the flames, the umbrellas and the shock sign start inactive and show nothing
 * until they are switched on.
 */
import type { Spec } from '../../../src/engine/jsx-runtime';

/** The player's figure, origin at the feet. What hangs on the head follows it through every movement. */

const BODY = {
  RigidBody: { fixedRotation: true, gravityScale: 0 },
  // the feet: shoulders may overlap the wall behind
  BoxCollider: { size: { width: 34, height: 18 }, offset: { x: 0, y: 4 } },
};

const TORCH = { ZBSpotLight: { color: 0xffe9b0, kl: 0.002, identity: 1, cutoff: 26 } };
/**
 * Shares the node `flash` with the torch, so both lights keep their place at the lamp; it has no
 * cutoff, and its identity is 0.4 against the torch's 1.
 */
const GLOW = { ZBPointLight: { color: 0xffe2b0, kl: 0.01, identity: 0.4 } };

/**
 * The name serves twice, for the node and for the last part of the picture's path, so a new
 * umbrella needs a picture of the same name. All sit at the same spot, and two active at once
 * would cover each other.
 */
const Umbrella = ({ name }: { name: string }) => (
  <sprite name={name} frame={`2d/people/gear/${name}`} x={-1} y={62} active={false} />
);

const Worn = () => (
  <node name="ATTACHED_NODE:tou">
    <sprite name="hat" width={52} height={52} y={56} />
    <node name="flash" x={-14} y={42}>
      <sprite name="lamp" frame="2d/people/gear/flashlight" angle={45} />
      <node name="spotLight" use={TORCH} />
      <node name="pointLight" use={GLOW} />
    </node>
    <Umbrella name="umbrella" />
    <Umbrella name="umbrella101" />
    <Umbrella name="umbrella102" />
  </node>
);

/** behind the cart, the longer the faster it goes */
const Flames = () => (
  <node name="nodeFire" x={54} y={30}>
    {[0.5, 0.65, 0.8, 1.1].map((scale, level) => (
      <node name={`level${level + 1}`} x={20 * scale} angle={-90} scale={scale} active={false}>
        <sprite name="flame" frame="2d/effect/fire" use={{ FrameAnimation: { clip: '2d/clip/flicker' } }} />
      </node>
    ))}
  </node>
);

/**
 * A vehicle given children has to bring its own `nodeFire` among them, as Flames does; without
 * children an empty one takes its place, so that both halves have a node of that name.
 */
const Vehicle = ({ name, children }: { name: string; children?: Spec }) => (
  <node name={name} active={false} use={{ Skeleton: {} }}>
    {children ?? <node name="nodeFire" />}
    <node name="nodeHuaBanRun" />
  </node>
);

/** hand, rod and line, one piece on the other, down to the float */
const LINE = [
  ...['root', 'bone', 'shenti', 'shou_zuo', 'yugan', 'yugan2', 'yugan3', 'yugan4', 'yugan5', 'yuxian'],
  ...[2, 3, 4, 5, 6, 7, 8, 9, 10].map((piece) => `yuxian${piece}`),
  'qiu',
];

/**
 * Calls itself with the rest of the names, so each piece becomes the child of the one before; the
 * last finds nothing further and ends it. LINE has 10 + 9 + 1 = 20 names and gives 20 levels. The
 * list must hold at least one name.
 */
const Pieces = ({ names: [name, ...further] }: { names: string[] }) => (
  <node name={`ATTACHED_NODE:${name}`}>{further.length > 0 && <Pieces names={further} />}</node>
);

const FishingRod = () => (
  <skeleton name="diaoyu" path="2d/spine/diaoyu" width={72} height={115} anchorY={0} active={false}>
    <node name="ATTACHED_NODE_TREE">
      <Pieces names={LINE} />
    </node>
  </skeleton>
);

/**
 * Skeleton and rod share `root`, while the vehicle halves and `ride` are its siblings: what is
 * done to `root` alone leaves those where they are.
 */
export default (
  <node name="role" width={72} height={115} anchorY={0} use={BODY}>
    <Vehicle name="zaijuBack">
      <Flames />
    </Vehicle>
    <node name="root">
      <skeleton name="skeleton" path="2d/spine/zhujue" animation="idle" width={72} height={115} anchorY={0}>
        <node name="ATTACHED_NODE_TREE">
          <node name="ATTACHED_NODE:root">
            <node name="ATTACHED_NODE:yz" />
            <node name="ATTACHED_NODE:bone">
              <node name="ATTACHED_NODE:shenti">
                <Worn />
              </node>
            </node>
          </node>
        </node>
        <sprite name="shock" frame="2d/people/gear/shock" y={138} active={false} />
      </skeleton>
      <FishingRod />
    </node>
    <sprite name="ride" width={80} height={80} />
    <Vehicle name="zaijuFront" />
  </node>
);
