/*
 * Turns the state of the game into flags in the database of a behaviour tree, whose first branch
 * with a true flag sets the visibility of the HUD. Flags have to be written before the tree runs,
 * so that a frame decides on its own state. Hiding and performing are written afresh each frame;
 * guiding and fishing are only raised here and lowered by the last step of their branches. A mode
 * becomes a set of names, and managed nodes outside that set are switched off.
 */
import { Component, type SceneNode } from '../../engine';
import { BTPreconditionBool, BTPrioritySelector, BTSequence, BTTree } from '../game/_BT';
import { CallbackAction } from '../game/action/CallbackAction';
import { CustomBTAction } from '../game/action/CustomBTAction';
import { mgrEvilEye } from '../manager/mgrEvilEye';
import { mgrGame } from '../manager/mgrGame';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrHideAndSeek } from '../manager/mgrHideAndSeek';
import { mgrLifeStage } from '../manager/mgrLifeStage';
import { mgrPerform } from '../manager/plot/mgrPerform';
import type { vGameScene } from '../view/scene/vGameScene';
import { FilmBars } from './FilmBars';
import { FishingPanel } from './FishingPanel';
import type { HudNodes } from './hudNodes';

/**
 * The numbers are no ranking: which mode wins depends on the order of the branches in createTree.
 */
export enum E_UI_MODE {
  bGuiding = 0,
  bFishing = 1,
  bDefault = 2,
  bHideAndSeek = 3,
  bPerforming = 4,
}

const FIRST_GUIDE = 101;

/** what the modes show and hide; everything else on the screen looks after itself */
const MANAGED = [
  'nodeLeftTopButtons',
  'nodeRightTopButtons',
  'nodeDigTresure',
  'nodeMainTask',
  'nodeStates',
  'nodeSmallMapPa',
  'nodeHideAndSeek',
  'nodeTarget',
  'nodeEvilEye',
  'noderockeClickRange',
  'buttonEndtFish',
  'buttonTossRod',
  'buttonRetractRod',
  'buttonBeginSalvage',
  'buttonCloseSalvage',
  'buttonFishBait',
  'nodeBigFishTip',
  'nodeFishProgress',
] as const satisfies readonly (keyof HudNodes)[];

/**
 * Exactly the names in MANAGED, so shownIn can't add a node that updateBtns would fail to hide
 * again.
 */
type Managed = (typeof MANAGED)[number];

/** Decides frame by frame which part of the HUD the player needs: the tutorial before a game, a game before a film. */
export class HudModes {
  private uiBtree: BTTree | null = null;
  private readonly fishing: FishingPanel;
  private readonly film: FilmBars;
  private readonly managed: [name: Managed, node: SceneNode][];

  constructor(private readonly scene: vGameScene) {
    this.fishing = new FishingPanel(scene);
    this.film = new FilmBars(scene.nodeFilm);
    // Some scene members are components and others are nodes; both are reduced to the node here,
    // so that updateBtns can simply set active.
    this.managed = MANAGED.map((name) => {
      const part = scene[name];
      return [name, part instanceof Component ? part.node : part];
    });
  }

  update(dt: number): void {
    this.uiBtree ??= this.createTree();
    const { database } = this.uiBtree;
    // these two stay until their own branch has come to its end
    if (this.isLearning()) database.setData('bGuiding', true);
    if (this.fishing.isOpen()) database.setData('bFishing', true);
    database.setData('bHideAndSeek', mgrHideAndSeek.isInHideGame());
    database.setData('bPerforming', mgrPerform.isPerforming());
    this.uiBtree.update(dt);
  }

  /** the first steps; a tutorial that was broken off keeps no button from the player */
  private isLearning(): boolean {
    return !mgrGuide.isGuideCompleted(FIRST_GUIDE) && (this.scene.bCanTryGuide || mgrGuide.isGuiding());
  }

  private createTree(): BTTree {
    const tree = new BTTree();
    const when = (flag: string) => new BTSequence(new BTPreconditionBool(flag, true));
    // Has to be the last step of its branch: update never writes false to these two flags, so
    // without it the branch would keep its claim for good.
    const clear = (flag: string) => new CallbackAction(() => tree.database.setData(flag, false));
    const show = (mode: E_UI_MODE) => new CallbackAction(() => this.updateBtns(mode));
    tree.root = new BTPrioritySelector();
    // Each node is followed by the list of its children. Earlier branches come first, so a hiding
    // game wins over a film, and both over fishing. The last sequence has no condition and catches
    // whatever is left.
    tree.root.setTree([
      when('bGuiding'),
      [
        new CallbackAction(() => {
          // The series tip isn't in MANAGED, so updateBtns leaves it alone and this step has to
          // switch it off as well.
          this.updateBtns(E_UI_MODE.bGuiding);
          this.scene.seriesTip.enable(false);
        }),
        new CustomBTAction(null, () => this.isLearning()),
        clear('bGuiding'),
      ],
      when('bHideAndSeek'),
      [show(E_UI_MODE.bHideAndSeek)],
      when('bPerforming'),
      [show(E_UI_MODE.bPerforming)],
      when('bFishing'),
      [show(E_UI_MODE.bFishing), new CustomBTAction(null, (dt) => this.fishing.update(dt)), clear('bFishing')],
      new BTSequence(),
      [show(E_UI_MODE.bDefault)],
    ]);
    tree.initDatabase();
    return tree;
  }

  /**
   * Rod and bait buttons are in no mode's set, so this hides them even when fishing begins.
   * FishingPanel.update then shows those that fit the moment, which is why it runs after this
   * step.
   */
  updateBtns(mode: E_UI_MODE): void {
    const shown = this.shownIn(mode);
    for (const [name, node] of this.managed) node.active = shown.has(name);
    // it says nothing to anybody who hasn't found the eye yet
    this.scene.buttonEvilEff.node.active = mgrEvilEye.isFound();
    this.film.show(mode === E_UI_MODE.bPerforming);
    this.scene.buttons.showWalking(mode === E_UI_MODE.bDefault);
  }

  /**
   * Each early return closes the list for its mode, so the order of the lines matters. Fishing
   * outdoors, for example, gives the click range, states, left top buttons and small map, but
   * neither target nor main task.
   */
  private shownIn(mode: E_UI_MODE): Set<Managed> {
    const shown = new Set<Managed>();
    if (mode === E_UI_MODE.bPerforming) return shown;
    shown.add('noderockeClickRange');
    if (mode === E_UI_MODE.bHideAndSeek) return shown.add('nodeHideAndSeek');
    if (mode !== E_UI_MODE.bFishing && mgrLifeStage.getCurTarget()) shown.add('nodeTarget');
    if (mode === E_UI_MODE.bGuiding) return shown.add('nodeMainTask');
    shown.add('nodeStates').add('nodeLeftTopButtons');
    if (!mgrGame.isIndoor(mgrGame.getRolePos())) shown.add('nodeSmallMapPa');
    if (mode === E_UI_MODE.bFishing) return shown;
    shown.add('nodeMainTask');
    if (mgrEvilEye.isCanShowGameSceneEvilEye()) shown.add('nodeEvilEye');
    return shown;
  }
}
