import type { vStoryDialog } from '../../src/game/view/dialog/story/vStoryDialog';
import type { City } from '../rig/city';
import { type Offers, offersIn } from '../rig/offers';
import { Fingers, type Managers, managers } from './Fingers';
import { isAdvice, isSame, keyOf, Panels, type Suggestion } from './Panels';

const GOLD = 2;
const MAIN_LINE = 1;
/** told with a complaint */
const MOST_SCREENS = 12;
const MOST_LETTERS = 200;
const NEAR = 200;
const BIG_FISH = 6;
const SOLD_FOR = 150;
const EVENING = 21.8;
/** seconds in which the longest way through the city is walked */
const LONGEST_WAY = 150;
/** seconds without a step after which somebody has arrived */
const STANDING = 1;
/** until the panels have looked again */
const MOMENT = 1.5;

/**
 * A player in the whole game who does only what the screen says: taps what is recommended, the arrows of tasks and the
 * finger of a lesson, takes the answer that was spoken of, pays and goes to bed. Complains when that leads to nothing.
 */
export class ObedientLife {
  readonly complaints: string[] = [];
  private readonly fingers: Fingers;
  private readonly panels: Panels;
  /** what has been followed today, and how far it was then */
  private readonly followed = new Set<string>();
  /** what of it has brought money */
  private readonly paying = new Set<string>();
  private lesson = '';
  private bDisturbed = false;
  /** when it was suggested */
  private bRain = false;

  private constructor(
    private readonly game: City,
    private readonly mgr: Managers,
    private readonly offers: Offers,
    private readonly tell: (line: string) => void,
  ) {
    this.panels = new Panels(game, mgr);
    this.fingers = new Fingers(
      game,
      mgr,
      offers,
      (text) => this.complain(text),
      (seconds) => this.pass(seconds),
    );
  }

  static async begin(game: City, tell: (line: string) => void = () => {}): Promise<ObedientLife> {
    return new ObedientLife(game, await managers(), await offersIn(game), tell);
  }

  private get when(): string {
    const { mgrGameTimer } = this.game;
    const hour = mgrGameTimer.getHour();
    const minutes = String(Math.floor((hour % 1) * 60)).padStart(2, '0');
    return `day ${mgrGameTimer.getCurDayIndex()}, ${Math.floor(hour)}:${minutes}`;
  }

  private complain(text: string): void {
    const line = `${this.when}: ${text}`;
    this.complaints.push(line);
    this.tell(`! ${line}`);
    for (const screen of this.fingers.seen.splice(0).slice(-MOST_SCREENS))
      this.tell(`      ${screen.slice(0, MOST_LETTERS)}`);
  }

  /** unless the evening has come in between, the rain has ended, or the finger of a lesson has led elsewhere */
  private miss(text: string): void {
    if (!this.bDisturbed && this.bRain === this.mgr.mgrWeather.isRain()) this.complain(text);
  }

  /** lets time pass, and sees when a lesson begins */
  private async pass(seconds: number): Promise<void> {
    for (let left = seconds; left > 1e-6; left -= 0.5) {
      await this.game.run(Math.min(left, 0.5));
      if (this.game.mgrGameTimer.getHour() > EVENING) this.beginEvening();
      this.watchLessons();
    }
  }

  private watchLessons(): void {
    const { mgrGuide, DialogBase, cfg } = this.mgr;
    const { activeGuideId } = mgrGuide;
    const talk = DialogBase.CUR_VIEWS.vStoryDialog as vStoryDialog | undefined;
    const dream = Object.values(cfg.get_evil_eye_task_db_map()).find(
      ({ storyId }) => storyId === talk?.context.storyId,
    );
    const lesson =
      (activeGuideId >= 0 && `lesson ${activeGuideId}`) || (dream && `what the eye says (${dream.id})`) || '';
    if (lesson === this.lesson) return;
    this.lesson = lesson;
    const busy = lesson && this.isBusyWith(dream ? undefined : talk);
    if (busy) this.complain(`${lesson} begins in the middle of ${busy}`);
  }

  private isBusyWith(talk?: vStoryDialog): string {
    const { mgrFollow, mgrPlot } = this.mgr;
    if (mgrFollow.isInFollow()) return 'a walk';
    if (talk) return 'a talk';
    const isMain = (id: number) => mgrPlot.getTaskType(id) === MAIN_LINE;
    const near = this.offers.inReachOf(this.game.world.role!.position);
    return near.some((tag) => mgrPlot.getNeedNpcExecuteTasks(tag).some(isMain)) ? 'the main story' : '';
  }

  // ---- days

  /** until the night after that day, or until an hour of it */
  async live(lastDay: number, lastHour = 24): Promise<void> {
    const { mgrGameTimer } = this.game;
    const isOver = () => {
      const day = mgrGameTimer.getCurDayIndex();
      return day > lastDay || (day === lastDay && mgrGameTimer.getHour() >= lastHour);
    };
    while (!isOver()) await this.liveDay(isOver);
  }

  private async liveDay(isOver: () => boolean): Promise<void> {
    const { mgrGameTimer, mgrBag } = this.game;
    const today = mgrGameTimer.getCurDayIndex();
    this.followed.clear();
    this.paying.clear();
    this.tell(`--- ${this.when}, ${mgrBag.getItemAmount(GOLD)} gold, ${this.goal()}`);
    while (mgrGameTimer.getCurDayIndex() === today && !isOver()) {
      await this.settle();
      const next = mgrGameTimer.getHour() < EVENING ? this.choose(await this.look()) : undefined;
      if (next) await this.follow(next);
      else await this.waitForMore();
    }
  }

  /** something new; else what brings money, until there is enough for tonight */
  private choose(suggestions: Suggestion[]): Suggestion | undefined {
    const fresh = suggestions.find((one) => !this.followed.has(keyOf(one)));
    return fresh ?? (this.lacking > 0 ? suggestions.find((one) => this.paying.has(keyOf(one))) : undefined);
  }

  /** at some hours there is more to do; in the evening one pays */
  private async waitForMore(): Promise<void> {
    const hour = this.game.mgrGameTimer.getHour();
    this.game.skipTo(hour >= EVENING ? 21.9 : Math.min(EVENING, Math.floor(hour) + 1.02));
    await this.pass(MOMENT);
  }

  /** for what is asked for tonight */
  private get lacking(): number {
    const { cfg, mgrTask } = this.mgr;
    const asked = cfg.get_base_task_db(mgrTask.getCallOfTonight()?.baseTaskId ?? 0);
    return (asked?.exeMsg === 'MSG_PAY_LOAN' ? asked.exeValue : 0) - this.game.mgrBag.getItemAmount(GOLD);
  }

  /** auctions and stones bring nothing here, and are no reason to lose: the economy has a bench of its own */
  private beginEvening(): void {
    this.bDisturbed = true;
    const { lacking } = this;
    if (lacking <= 0) return;
    this.tell(`  lacks ${lacking}`);
    this.game.mgrBag.addItemAmount(GOLD, lacking, '');
  }

  private async settle(): Promise<void> {
    const { mgrGuide, mgrPerform, mgrFollow, mgrHideAndSeek } = this.mgr;
    for (;;) {
      await this.fingers.settle();
      if (mgrGuide.isGuiding()) await this.learn();
      else if (mgrPerform.isPerforming() || mgrFollow.isInFollow()) await this.pass(1);
      else if (mgrHideAndSeek.isInHideGame()) mgrHideAndSeek.finishGame(true);
      else if (this.game.world.role?.isFishing()) await this.fish();
      else return;
    }
  }

  /** a heavy one bites at once, and what is asked for hangs on the next hook */
  private async fish(): Promise<void> {
    const { mgrPlot, cfg, missingFor } = this.mgr;
    for (const { curTaskId } of mgrPlot.getAllNeedShowTaskIds()) {
      const step = cfg.get_plot_main_task_db(curTaskId);
      if (step?.bringPathPoint.startsWith('pier')) this.game.mgrBag.addItemAmount(missingFor(step), 1, '');
    }
    this.fingers.report(1, 'MSG_FISHING');
    this.fingers.report(BIG_FISH, 'MSG_FISHING_WEIGHT');
    this.game.mgrBag.addItemAmount(GOLD, SOLD_FOR, '');
    await this.pass(1);
    this.fingers.press('CC_LRT_buttonEndtFish');
    await this.pass(2);
  }

  /** follows the finger */
  private async learn(): Promise<void> {
    this.bDisturbed = true;
    const { mgrGuide } = this.mgr;
    const step = mgrGuide.guideConfigs[mgrGuide.activeGuideId]?.[mgrGuide.activeGuideStep];
    const node = mgrGuide.getGuideNode(step?.nodeNames[0] ?? '');
    if (node?.activeInTree && step?.completeTrigger.includes('operateRocker')) await this.game.steer(1, 0, 0.2);
    else if (node?.activeInTree) this.game.stage.tapNode(node);
    await this.pass(0.5);
  }

  // ---- what the screen suggests

  private goal(): string {
    return this.mgr.mgrLifeStage.getCurTarget()?.title ?? '';
  }

  private async look(): Promise<Suggestion[]> {
    this.openPanel();
    await this.pass(MOMENT);
    return this.panels.read();
  }

  private openPanel(): void {
    if (this.game.shown('CC_buttonShowTaget')) this.fingers.press('CC_buttonShowTaget');
  }

  // ---- doing it

  private async follow(wish: Suggestion): Promise<void> {
    const { fingers } = this;
    this.followed.add(keyOf(wish));
    this.tell(`  ${this.when}, ${this.game.mgrBag.getItemAmount(GOLD)} gold: ${wish.text} ${wish.state}`);
    const before = this.complaints.length;
    const gold = this.game.mgrBag.getItemAmount(GOLD);
    this.bDisturbed = false;
    this.bRain = this.mgr.mgrWeather.isRain();
    fingers.want(wish);
    fingers.press(wish.button);
    await this.pass(0.5);
    await this.settle();
    // whoever is near begins at once
    if (!fingers.bMet && this.panels.stands(wish)) {
      if (fingers.seen.length) await this.tapAgain(wish);
      await this.walk(wish);
      // some go to lunch just then
      if (!fingers.bMet && this.hasLeft(wish)) {
        await this.tapAgain(wish);
        await this.walk(wish);
      }
      if (!fingers.bMet) await this.meet(wish);
    }
    await this.pass(MOMENT);
    await this.settle();
    const { bWaited } = fingers;
    fingers.want(null);
    if (this.game.mgrBag.getItemAmount(GOLD) > gold) this.paying.add(keyOf(wish));
    // now the task can go on
    if (bWaited && !this.bDisturbed && !isAdvice(wish)) await this.follow(wish);
    else if (
      !this.paying.has(keyOf(wish)) &&
      this.complaints.length === before &&
      (await this.look()).some((one) => isSame(one, wish))
    )
      this.miss(`"${wish.text}" has been followed and still stands there`);
    if (this.bDisturbed) this.followed.delete(keyOf(wish));
    this.bDisturbed = false;
  }

  private hasLeft({ who }: Suggestion): boolean {
    const { x, y } = this.game.world.role!.position;
    const npcId = this.mgr.mgrNpc.getNpcIdByNpcTag(who);
    const place = npcId ? this.mgr.meetingPoint(who) : { x, y };
    return Math.hypot(place.x - x, place.y - y) > NEAR;
  }

  private async tapAgain(wish: Suggestion): Promise<void> {
    const found = (await this.look()).find((one) => isSame(one, wish));
    if (found) this.fingers.press(found.button);
    await this.pass(0.5);
  }

  /** until the figure stands still; whoever was disturbed on the way taps again */
  private async walk(wish: Suggestion): Promise<void> {
    const { world } = this.game;
    let still = 0;
    for (let left = LONGEST_WAY; left > 0; left -= 0.5) {
      const { x = 0, y = 0 } = world.role ?? {};
      await this.pass(0.5);
      if (this.mgr.DialogBase.hasDialogExists()) {
        await this.settle();
        if (this.fingers.bMet || this.bDisturbed) return;
        await this.tapAgain(wish);
        continue;
      }
      still = world.role?.x === x && world.role?.y === y ? still + 0.5 : 0;
      if (still > STANDING) return;
    }
    this.miss(`"${wish.text}": the way doesn't end`);
  }

  private async meet(wish: Suggestion): Promise<void> {
    const { game, offers } = this;
    if (wish.finds.length) {
      await this.pickUp(wish);
      return;
    }
    // the arrow of a task is still there, and begins it
    if (!isAdvice(wish) && game.shown(wish.button)) {
      this.fingers.press(wish.button);
      await this.pass(0.5);
      await this.settle();
      const { bMet, offered } = this.fingers;
      if (bMet || !this.panels.stands(wish)) return;
      if (offered.length) {
        this.miss(`"${wish.text}": tapped again, the arrow leads elsewhere: ${offered[0]}`);
        return;
      }
    }
    // people have moved since this life began
    const near = (await offersIn(game)).inReachOf(game.world.role!.position);
    const { text, who, fits } = wish;
    const isMeant = (tag: string) => !fits || offers.offersOf(tag).some((greeting) => greeting.some(fits));
    const met = near.includes(who) ? who : near.find(isMeant);
    if (met) await this.talkTo(met, wish);
    else {
      const { x, y } = game.world.role!;
      const at = `${Math.round(x)}, ${Math.round(y)}`;
      this.miss(`"${text}": nobody belongs to it where it leads, at ${at}; near: ${near.join(', ') || 'nobody'}`);
    }
  }

  private async talkTo(tag: string, wish: Suggestion): Promise<void> {
    const { text } = wish;
    const { game, fingers } = this;
    const plate = this.mgr.cfg.get_fix_NPC_feedback_db(tag)?.npcName ?? '';
    const greet = async () => {
      for (let waits = 0; waits < 12 && !game.canTouchPlate(plate); waits++) await this.pass(0.25);
      if (!game.canTouchPlate(plate)) return false;
      fingers.pressText(plate);
      await this.pass(0.5);
      await this.settle();
      return true;
    };
    if (!(await greet())) {
      this.miss(`"${text}": "${plate}" can't be touched`);
      return;
    }
    // whoever is met by chance says that first, unless a task waits for them
    if (!fingers.bMet && !fingers.offered.length && isAdvice(wish)) await greet();
    if (!fingers.bMet) this.miss(`"${text}": ${fingers.offered[0] ?? `${plate} says nothing`}`);
  }

  private async pickUp(wish: Suggestion): Promise<void> {
    const { text, finds } = wish;
    const names = finds.map((id) => this.mgr.cfg.get_item_template_db(id)?.name ?? '');
    const found = () => names.find((name) => this.game.canTouchPlate(name));
    for (let waits = 0; waits < 12 && !found(); waits++) await this.pass(0.25);
    const name = found();
    if (name) this.fingers.pressText(name);
    else if (this.panels.stands(wish)) this.miss(`"${text}": nothing lies there`);
    // it has to be picked up
    for (let waits = 0; waits < 30 && this.panels.stands(wish); waits++) await this.pass(1);
  }
}
