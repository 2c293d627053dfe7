/*
 * Looks up the nodes and components of the figure's template once, by path, and returns them as
 * one record whose inferred type is `RoleParts`. Pieces that are seen only at times are switched
 * off before the record is handed out. Later code such as `updateRoleLook` works on this record
 * and need not search the tree again.
 */
import { type Component, type ComponentClass, ProgressBar, type SceneNode, Skeleton, Sprite } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';
import { ZBPointLight } from '../light/ZBPointLight';
import { ZBSpotLight } from '../light/ZBSpotLight';

const BODY = 'root/skeleton';
const HEAD = `${BODY}/ATTACHED_NODE_TREE/ATTACHED_NODE:root/ATTACHED_NODE:bone/ATTACHED_NODE:shenti/ATTACHED_NODE:tou`;

/** hand, rod and line, one piece on the other, down to the float */
const pieces = (name: string, count: number) => Array.from({ length: count }, (_, i) => (i ? `${name}${i + 1}` : name));
/**
 * Builds the path below the skeleton's attached nodes, with a leading slash so that it can be
 * appended as it is. `pieces('yugan', 5)` gives yugan, yugan2 and so on to yugan5: the first piece
 * has no number. With four body pieces, five, ten and the float this makes 20 levels, and a
 * renamed bone at any of them breaks the lookup.
 */
const FLOAT = ['root', 'bone', 'shenti', 'shou_zuo', ...pieces('yugan', 5), ...pieces('yuxian', 10), 'qiu']
  .map((piece) => `/ATTACHED_NODE:${piece}`)
  .join('');

/** The pieces of the figure's template that the game shows, hides and plays. Any but the body may be missing. */
export type RoleParts = ReturnType<typeof findRoleParts>;

export function findRoleParts(template: SceneNode) {
  const node = (path: string) => Tools.findChild(template, path);
  // A missing node and a missing component both end as null, so callers have one case to check.
  const part = <T extends Component>(path: string, type: ComponentClass<T>) => node(path)?.getComponent(type) ?? null;
  const parts = {
    rootNode: node('root'),
    spine: part(BODY, Skeleton),
    shock: node(`${BODY}/shock`),
    hat: part(`${HEAD}/hat`, Sprite),
    flashLight: node(`${HEAD}/flash`),
    spotLight: part(`${HEAD}/flash/spotLight`, ZBSpotLight),
    pointLight: part(`${HEAD}/flash/pointLight`, ZBPointLight),
    umbrella: node(`${HEAD}/umbrella`),
    umbrella101: node(`${HEAD}/umbrella101`),
    umbrella102: node(`${HEAD}/umbrella102`),
    fishRodSp: part('root/diaoyu', Skeleton),
    fishAttachPoint: node(`root/diaoyu/ATTACHED_NODE_TREE${FLOAT}`),
    ride: part('ride', Sprite),
    zaijuBackSkeleton: part('zaijuBack', Skeleton),
    zaijuBackFire: node('zaijuBack/nodeFire'),
    zaijuFrontSkeleton: part('zaijuFront', Skeleton),
    magnetPa: node('root/nodeMagnet'),
    progressBar: part('root/progressBar', ProgressBar),
  };
  const { shock, flashLight, umbrella, magnetPa } = parts;
  const { spotLight, pointLight, zaijuBackSkeleton, zaijuFrontSkeleton, progressBar } = parts;
  for (const piece of [shock, flashLight, umbrella, magnetPa]) show(piece, false);
  // These are components, and `active` belongs to their node, hence the second loop.
  for (const piece of [spotLight, pointLight, zaijuBackSkeleton, zaijuFrontSkeleton, progressBar]) {
    show(piece?.node, false);
  }
  return parts;
}

/**
 * Takes null and undefined, so a caller can pass `piece?.node` for a part that the template lacks.
 */
export function show(node: SceneNode | null | undefined, bShown: boolean): void {
  if (node) node.active = bShown;
}
