/*
 * Lays out one button for each entry of DEV_TEST_ENTRIES and opens what a tapped entry names. An
 * entry holds a label, a view name or a function, and a context: a function is called, a known
 * view is warped to as a scene, and for other names sayNotYet answers. Before a warp, a copy of
 * the back button goes on the UI root, where it outlasts this scene until the warp after that.
 */
import { host, Label, SceneNode } from '../../../engine';
import { ScleableButton } from '../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { Tools } from '../../../zbframework/utils/Tools';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import { viewClass } from '../../../zbframework/view/viewClasses';
import { withNodes } from '../../../zbframework/view/withNodes';
import { Const } from '../../Const';
import { loadTools } from '../../loadTools';
import { sayNotYet } from '../../openFeature';
import { DEV_TEST_ENTRIES, type DevTestEntry } from './devTestEntries';

const BACK_ORDER = 1000;

const Screen = withNodes(SceneBase, 'scene/vDevTestScene', {
  CC_buttonBack: ScleableButton,
  CC_nodeButtonItemTemplate: SceneNode,
});

/** The developers' menu: every screen by itself. */
export class vDevTestScene extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonBack, () => mgrDirector.warpSceneWithEffect('vHubScene'));
    this.buildUi();
  }

  buildUi(): void {
    const template = this.nodeButtonItemTemplate;
    for (const entry of DEV_TEST_ENTRIES) {
      // The copies are taken while the template is still active; it is switched off after the
      // loop.
      const item = template.clone();
      item.getChildByName('Label')!.getComponent(Label)!.text = entry[0];
      template.parent!.addChild(item);
      Tools.registerTouchHandler(item, (touch) => {
        // Nobody awaits open here, so a failed load or a failing entry function is caught and
        // logged under its label.
        if (touch.isClick()) this.open(entry).catch((error) => host.error('打不开:', entry[0], error));
      });
    }
    template.active = false;
  }

  /** for the console */
  async testFindPolygonEfficiency(): Promise<void> {
    (await loadTools()).testFindPolygonEfficiency();
  }

  private async open([, opens, context]: DevTestEntry): Promise<void> {
    // viewClass is asked again below, because loading the tools can make more views known.
    if (typeof opens === 'string' && !viewClass(opens)) await loadTools();
    // The player may have left this menu while the tools were loading.
    if (!this.isValid) return;
    mgrDirector.refreshCurrentSceneSize(Const.RESOLUTION_RANGE);
    if (typeof opens === 'function') await opens();
    else if (!viewClass(opens)) sayNotYet();
    else {
      // Added before the warp, so that its listeners already hear this warp.
      addWayBack(this.buttonBack.node.clone());
      mgrDirector.warpSceneWithEffect(opens, { ...context });
    }
  }
}

/** A button over the opened view that leads back here. It goes with the next change of scene. */
function addWayBack(button: SceneNode): void {
  mgrDirector.getUIRoot().addChild(button, BACK_ORDER);
  // The start of the warp away from the menu finds false and keeps the button; its completion sets
  // true; the next start destroys it.
  let bArrived = false;
  Tools.registerTouchHandler(button, (touch) => {
    if (touch.isClick()) mgrDirector.warpSceneWithEffect('vDevTestScene');
  });
  MsgHandler.registerListeners(button, {
    MSG_WARP_SCENE_COMPLETED: () => {
      bArrived = true;
    },
    MSG_WARP_SCENE_START: () => {
      if (bArrived) button.destroy();
    },
  });
}
