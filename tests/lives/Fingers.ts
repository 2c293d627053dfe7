import type { vStoryDialog } from '../../src/game/view/dialog/story/vStoryDialog';
import type { DialogBase } from '../../src/zbframework/view/DialogBase';
import type { vPromptDialog } from '../../src/zbframework/view/vPromptDialog';
import type { City } from '../rig/city';
import type { Fits } from '../rig/goals';
import type { Offer, Offers } from '../rig/offers';

/** Reads whatever is on the screen and answers it, as somebody would who believes every word. */

export type Managers = Awaited<ReturnType<typeof managers>>;
/** whom one goes to, and what for; without a purpose it is enough to have met */
export interface Wish {
  who: string;
  fits: Fits | null;
}
type Handler = () => void | Promise<void>;

/** seconds on one and the same screen after which it has no way out */
const PATIENCE = 120;
/** seconds from one look to the next */
const LOOK = 0.5;
/** seconds in which answers are read; a tap that comes sooner may still be meant for the words before, and doesn't count */
const READING = 1;
/** looks at a phone on which nothing happens */
const QUIET = 16;
const MOST_TEXTS = 6;
const PIER = 'FishingPos';
const GIVES = 18;
const GOLD = 2;
/** what brings a talk on, the best first: to give, to become friends, to go on with a scene */
const FORWARD = [GIVES, 305, 306, 187, 325, 326, 321, 311];
const FAREWELLS = ['下次再聊', '下次再说', '离开'];

/** Games of skill have tests of their own: here they are won at once. Screen → what it reports, and the hours it takes. */
const GAMES: Record<string, [reports: string[], wages: number, hours: number]> = {
  vPackageCheckDialog: [['MSG_FINISH_PACKAGE_CHECK', 'MSG_SUBWAY_CHECK_PEOPLE'], 250, 1.5],
  vChorusGameDialog: [['MSG_PLAY_CHORUS'], 60, 0.1],
  vQuarrelDialog: [['MSG_FINISH_QUARREL'], 0, 0.1],
  vContainerDialog: [['MSG_PLAY_BLIND_CONTAINER'], 0, 0.5],
  vStoneBuyDialog: [['MSG_PLAY_STONE_CUT'], 0, 0.2],
  vLotterySelectDialog: [['MSG_PLAY_LOTTERY'], 0, 0.1],
  vChineseChessDialog: [['MSG_CHESS', 'MSG_CHESS_WIN'], 0, 0.5],
  vChessDialog: [['MSG_CHESS', 'MSG_CHESS_WIN'], 0, 0.5],
  vGoBangDialog: [[], 0, 0.3],
  vSeaFoodSupermarketDialog: [['MSG_SELL_FISH'], 50, 0.1],
  vSuperMarketDialog: [['MSG_SUPERMARKET_BUY_ANY_MATERIAL'], 0, 0.1],
  vSupermarketSellDialog: [[], 0, 0.1],
  vBeggarSellDialog: [[], 5, 0.1],
};

/** what leads out of any other screen */
const LEAVING = ['CC_buttonSure', 'CC_buttonOk', 'CC_buttonClose', 'CC_LRT_buttonClose', 'CC_button1', 'CC_button2'];

export class Fingers {
  private wish: Wish | null = null;
  /** whether it has been offered, and what was there instead */
  bMet = false;
  /** only its hour has come */
  bWaited = false;
  offered: string[] = [];
  /** what has been on the screen, for whoever wants to know how it came */
  seen: string[] = [];
  private read = '';
  private quiet = 0;
  private readonly handlers: Record<string, Handler>;

  constructor(
    private readonly game: City,
    private readonly mgr: Managers,
    private readonly offers: Offers,
    private readonly complain: (text: string) => void,
    private readonly pass: (seconds: number) => Promise<void>,
  ) {
    const press =
      (...names: string[]) =>
      () =>
        void names.some((name) => this.press(name));
    this.handlers = {
      vStoryDialog: () => this.talk(),
      vGotItemDialog: () => void this.pressText('确 定'),
      vPromptDialog: () => this.answerPrompt(),
      vMobileDialog: () => this.takeCall(),
      vChatDialog: () => this.chat(),
      vBlackDescDialog: press('CC_buttonClose'),
      vNpcDebutDialog: press('CC_buttonClose'),
      vMemoryNormalDialog: press('CC_nodeTouch'),
      vSeriesTaskReceiveDialog: press('CC_button2'),
      vTaskNewGetDialog: press('CC_button2'),
      vTaskDialog: press('CC_buttonClose'),
      vLightEventDialog: () => this.goToBed(),
      vPhoneDialog: () => this.readPhone(),
      vSmallMapDialog: () => this.takeRide(),
      vEndingDialog: () => this.loseGame(),
    };
  }

  /** what the next talks are to be about */
  want(wish: Wish | null): void {
    this.wish = wish;
    this.bMet = false;
    this.bWaited = false;
    this.offered = [];
    if (wish) this.seen = [];
  }

  /** touches a button of the screen that lies on top, if it is there */
  press(name: string): boolean {
    const node = (this.top ?? this.game.stage.root).findDeep(name);
    if (!node?.activeInTree) return false;
    this.game.stage.tapNode(node);
    return true;
  }

  pressText(text: string): boolean {
    const node = this.game.stage.findText(text);
    if (node) this.game.stage.tapNode(node);
    return !!node;
  }

  private get top(): DialogBase | undefined {
    return this.mgr.DialogBase.openDialogs.filter(({ bClosing, isValid }) => isValid && !bClosing).at(-1);
  }

  /** until nothing is left to be read or answered */
  async settle(): Promise<void> {
    let last: DialogBase | undefined;
    let looks = 0;
    for (;;) {
      const dialog = this.top;
      if (!dialog && !this.game.mgrDirector.isWarping() && !this.mgr.DialogBase.hasDialogExists()) return;
      const name = dialog?.getDialogName() ?? '';
      looks = dialog === last ? looks + 1 : 0;
      last = dialog;
      this.note(name, dialog);
      if (looks > PATIENCE / LOOK) {
        this.complain(`no way out of ${name}: ${this.game.stage.texts(dialog).join(' | ')}`);
        dialog?.closeDialog(true);
      }
      if (dialog?.isResourceLoaded()) await this.answer(name, dialog);
      await this.pass(LOOK);
    }
  }

  private note(name: string, dialog?: DialogBase): void {
    const line = `${name}: ${this.game.stage.texts(dialog).slice(-MOST_TEXTS).join(' | ')}`;
    if (line !== this.seen.at(-1)) this.seen.push(line);
  }

  private async answer(name: string, dialog: DialogBase): Promise<void> {
    if (name in GAMES) this.win(name, dialog);
    else if (name in this.handlers) await this.handlers[name]();
    else LEAVING.some((one) => this.press(one));
  }

  private win(name: string, dialog: DialogBase): void {
    const [reports, wages, hours] = GAMES[name];
    dialog.closeDialog(true);
    if (name === 'vSuperMarketDialog') this.shop();
    this.report(1, ...reports);
    this.game.mgrBag.addItemAmount(GOLD, wages, '');
    this.game.mgrGameTimer.trySkipTime(hours * 3600);
  }

  /** buys what open tasks ask for, and what stands on today's shelf */
  private shop(): void {
    const { cfg, mgrPlot, missingFor, mgrSuperMarket } = this.mgr;
    const onShelf = mgrSuperMarket
      .getGoodsOnOffer()
      .map(({ shopId }) => cfg.get_supermarket_shop_db(shopId)?.itemIds[0][0]);
    for (const { curTaskId } of mgrPlot.getAllNeedShowTaskIds()) {
      const step = cfg.get_plot_main_task_db(curTaskId);
      const itemId = step ? missingFor(step) : 0;
      if (itemId && onShelf.includes(itemId)) this.game.mgrBag.addItemAmount(itemId, 1, '');
    }
  }

  /** as the game's features do: once, and for each kind that an open task asks for */
  report(value: number, ...messages: string[]): void {
    const { cfg, mgrTask } = this.mgr;
    const tasks = Object.values(cfg.get_base_task_db_map());
    for (const message of messages) {
      const params = tasks.filter(({ exeMsg, id }) => exeMsg === message && mgrTask.getBaseTaskState(id) === 2);
      for (const param of new Set(['', ...params.map((task) => task.param)])) mgrTask.commitData(message, value, param);
    }
  }

  // ---- talks

  private async talk(): Promise<void> {
    const dialog = this.mgr.DialogBase.CUR_VIEWS.vStoryDialog as vStoryDialog;
    const { wish } = this;
    this.bMet ||= !!wish && !wish.fits && dialog.context.npcId === wish.who;
    if (this.game.shown('CC_nodeOptionPa')) {
      await this.pass(READING);
      if (this.top === dialog) this.choose(dialog);
    } else if (!this.press('CC_buttonContinue') && !this.press('CC_nodeContinue')) this.press('CC_nodePaper');
  }

  private choose(dialog: vStoryDialog): void {
    const buttons = dialog.nodeButtonOptions.children.filter(({ active }) => active);
    const texts = buttons.map((node) => this.game.stage.texts(node)[0] ?? '');
    let index = -1;
    if (dialog.bInExtra) {
      const { npcId: tag = '' } = dialog.context;
      const isMeant =
        ({ title }: Offer) =>
        (text: string) =>
          text === title || text.startsWith(`${title}[`);
      const offer = this.offersWith(tag).find((one) => texts.some(isMeant(one)));
      if (offer) index = texts.findIndex(isMeant(offer));
      this.bWaited ||= !!offer?.bWaits;
      this.offered = [`${this.mgr.cfg.get_fix_NPC_feedback_db(tag)?.npcName ?? tag} offers ${texts.join(', ')}`];
      this.bMet ||= index >= 0;
      if (index < 0) index = texts.findIndex((text) => FAREWELLS.includes(text));
      if (index < 0) index = texts.length - 1;
    } else {
      const answers = dialog.answers;
      index = answers.findIndex((answer) => this.leadsToWish(answer));
      const types = answers.map(({ effectId }) => this.mgr.cfg.get_fix_NPC_option_db(effectId)?.type ?? 0);
      if (index < 0) index = types.indexOf(FORWARD.find((one) => types.includes(one)) ?? types[0]);
    }
    this.game.stage.tapNode(buttons[Math.max(0, index)]);
  }

  private leadsToWish({ effectId, jumpId, title }: { effectId: number; jumpId: number; title: string }): boolean {
    const outcomes = () => this.offers.outcomesOfAnswer(effectId, jumpId);
    return this.wish?.fits?.({ id: effectId, title, bWaits: false, outcomes }) ?? false;
  }

  /** how somebody offers what is wanted */
  private offersWith(tag: string): Offer[] {
    const { wish } = this;
    if (!wish?.fits || this.bMet) return [];
    // nobody speaks at a pier
    const pier = tag || this.offers.inReachOf(this.game.world.role!.position).find((one) => one.startsWith(PIER));
    const found = this.offers
      .offersOf(pier ?? '')
      .flat()
      .filter(wish.fits);
    // nobody waits for what can be had now
    return found.sort((a, b) => Number(a.bWaits) - Number(b.bWaits));
  }

  private answerPrompt(): void {
    const prompt = this.mgr.DialogBase.CUR_VIEWS.vPromptDialog as vPromptDialog;
    if (prompt.context.btnTexts?.includes('继续游戏')) this.press('CC_button1');
    else if (!this.press('CC_button2')) this.press('CC_button1');
  }

  // ---- the phone

  private async takeCall(): Promise<void> {
    if (!this.game.shown('CC_nodeKnob')) return;
    await this.pass(1);
    const knob = this.game.shown('CC_nodeKnob');
    if (!knob) return;
    const { x, y } = this.game.stage.centreOf(knob);
    this.game.stage.drag(x, y, x, y + 220);
    await this.pass(0.5);
  }

  /** he gets what he asks for */
  private chat(): void {
    if (this.press('CC_buttonTransferOk')) return;
    this.press('CC_buttonOption1');
  }

  /** answers until nobody writes any more; some answers wait for something to be done */
  private readPhone(): void {
    this.bMet = true;
    const texts = this.game.stage.texts(this.top).join();
    this.quiet = texts === this.read ? this.quiet + 1 : 0;
    this.read = texts;
    this.press('CC_buttonOption1');
    if (this.quiet < QUIET) return;
    this.quiet = 0;
    this.press('CC_buttonCloseMain');
  }

  /** in a bed of one's own, if there is one */
  private goToBed(): void {
    this.press('CC_buttonHouse1');
    this.press('CC_buttonOk');
  }

  private takeRide(): void {
    this.press('CC_LLT_buttonClose');
  }

  private loseGame(): void {
    this.complain('the game is lost');
    this.press('CC_buttonResetToday');
  }
}

export async function managers() {
  const { cfg } = await import('../../src/cfg');
  const { DialogBase } = await import('../../src/zbframework/view/DialogBase');
  const { mgrTask } = await import('../../src/game/manager/mgrTask');
  const { mgrPlot } = await import('../../src/game/manager/plot/mgrPlot');
  const { mgrGuide } = await import('../../src/game/manager/mgrGuide');
  const { mgrLifeStage } = await import('../../src/game/manager/mgrLifeStage');
  const { mgrFollow } = await import('../../src/game/manager/mgrFollow');
  const { mgrHideAndSeek } = await import('../../src/game/manager/mgrHideAndSeek');
  const { mgrPerform } = await import('../../src/game/manager/plot/mgrPerform');
  const { mgrNpc } = await import('../../src/game/manager/mgrNpc');
  const { FOUND_OFFERS, mgrGarbage } = await import('../../src/game/manager/mgrGarbage');
  const { meetingPoint } = await import('../../src/game/manager/meetingPoint');
  const { mgrWeather } = await import('../../src/game/manager/mgrWeather');
  const { mgrSuperMarket } = await import('../../src/game/manager/mgrSuperMarket');
  const { describeTask } = await import('../../src/game/manager/describeTask');
  const { whereTo, letterFrom, missingFor, messageBefore } = await import('../../src/game/manager/plot/whereTo');
  return {
    cfg,
    DialogBase,
    mgrTask,
    mgrPlot,
    mgrGuide,
    mgrLifeStage,
    mgrFollow,
    mgrHideAndSeek,
    mgrPerform,
    mgrNpc,
    FOUND_OFFERS,
    mgrGarbage,
    mgrSuperMarket,
    mgrWeather,
    meetingPoint,
    describeTask,
    whereTo,
    letterFrom,
    missingFor,
    messageBefore,
  };
}
