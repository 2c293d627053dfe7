/*
 * Lists the template names of the scene's nodes by the type each is bound to, and derives two
 * things from them. The types at the bottom turn every name into a field of the scene, while
 * hudBindings builds the matching table at run time. Adding a name to a list therefore updates
 * both. HudScene merely casts SceneBase to a class with these fields, so nothing checks at that
 * point that they are filled.
 */
import { Label, RichText, SceneNode, Sprite } from '../../engine';
import { ScleableButton } from '../../zbframework/component/ScleableButton';
import { SceneBase } from '../../zbframework/view/SceneBase';
import type { BindingConfig } from '../../zbframework/view/ViewBase';
import type { HudButtonName } from './hudButtons';

/**
 * The nodes that the game scene takes from its template. "CC_LRB_buttonBag" becomes its field `buttonBag`. The buttons
 * have a table of their own.
 */

const LABELS = [
  'CC_labelDay',
  'CC_labelEvilEyeRestTime',
  'CC_labelGold',
  'CC_labelHideAndSeekTip',
  'CC_labelHideCountDown',
  'CC_labelHideTitle',
  'CC_labelHour',
  'CC_labelMinute1',
  'CC_labelMinute2',
  'CC_labelTargetTitle',
  'CC_labelTimeHour',
] as const;

const SPRITES = [
  'CC_spriteFishBait',
  'CC_spriteFishProgress',
  'CC_spriteHideHead',
  'CC_spriteHideRing',
  'CC_spritePhone',
  'CC_spriteWarOrderLight',
  'CC_spritelLoyaltyLight',
] as const;

/**
 * "as const" keeps the literal names in these lists; as plain strings they could not be turned
 * into fields.
 */
const TEXTS = ['CC_richTextSeriesTaskTip'] as const;

const NODES = [
  'CC_LB_noderockeClickRange',
  'CC_LLB_nodeEvilEyeBtns',
  'CC_nodeRight',
  'CC_LLT_nodeStates',
  'CC_LRB_nodeDigTresure',
  'CC_LRT_nodeMainTask',
  'CC_LRT_nodeSmallMapPa',
  'CC_LT_nodeHideAndSeek',
  'CC_LT_nodeRightTopButtons',
  'CC_LT_nodeUsingEvilEye',
  'CC_node4399',
  'CC_nodeBigFishTip',
  'CC_nodeBuffs',
  'CC_nodeCammera',
  'CC_nodeClock',
  'CC_nodeDetector',
  'CC_nodeEvilEye',
  'CC_nodeFishBaitSwitch',
  'CC_nodeFishProgress',
  'CC_nodeLeftTopButtons',
  'CC_nodeLicenseQQ',
  'CC_nodeLoveBook',
  'CC_nodeLoveLight',
  'CC_nodeLoveMessage',
  'CC_nodeMainTask1',
  'CC_nodeMainTask2',
  'CC_nodeMainTask3',
  'CC_nodeFilm',
  'CC_nodeMask',
  'CC_nodePhone',
  'CC_nodePhoneNewMessage',
  'CC_nodePhoneTaobaoMessage',
  'CC_nodePurse',
  'CC_nodeRoot',
  'CC_nodeSeriesTaskTip',
  'CC_nodeSmallBank',
  'CC_nodeSmallClinic',
  'CC_nodeSmallMap',
  'CC_nodeSmallPoint',
  'CC_nodeSmallRoot',
  'CC_nodeSmallView',
  'CC_nodeTarget',
  'CC_nodeTargetContent',
  'CC_nodeUI',
  'CC_nodeVideoRecorder',
  'CC_nodelicense',
] as const;

type Edge = 'LLT_' | 'LL_' | 'LLB_' | 'LRT_' | 'LR_' | 'LRB_' | 'LT_' | 'LB_';
/**
 * The edge is tried first, or "CC_LT_nodeHideAndSeek" would become "LT_nodeHideAndSeek" instead of
 * "nodeHideAndSeek". "CC_nodeRight" has no edge and takes the second branch. A name without "CC_"
 * gives never, which drops it from Bound. An edge missing from the union above would stay in the
 * field's name.
 */
type Field<Name extends string> = Name extends `CC_${Edge}${infer Rest}`
  ? Rest
  : Name extends `CC_${infer Rest}`
    ? Rest
    : never;

type Bound<Names extends readonly string[], Type> = { [Name in Names[number] as Field<Name>]: Type };

/** What a button may shake and mark. */
export type HudPart = Field<(typeof NODES)[number] | (typeof SPRITES)[number]>;

export type HudNodes = { [Name in HudButton]: ScleableButton } & Bound<typeof LABELS, Label> &
  Bound<typeof SPRITES, Sprite> &
  Bound<typeof TEXTS, RichText> &
  Bound<typeof NODES, SceneNode>;

export type HudButton = Field<HudButtonName>;

/**
 * The keys are the full template names, prefix included. Button names come in as an argument
 * because only types are imported from their table.
 */
export function hudBindings(buttons: readonly HudButtonName[]): BindingConfig {
  const bind = (names: readonly string[], type: BindingConfig[string][0]) => names.map((name) => [name, [type]]);
  return Object.fromEntries([
    ...bind(buttons, ScleableButton),
    ...bind(LABELS, Label),
    ...bind(SPRITES, Sprite),
    ...bind(TEXTS, RichText),
    ...bind(NODES, SceneNode),
  ]);
}

/** A scene that has all those fields once its template is there. */
export const HudScene = SceneBase as unknown as new (
  ...args: ConstructorParameters<typeof SceneBase>
) => SceneBase & HudNodes;
