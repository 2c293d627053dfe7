import { vi } from 'vitest';
import type { Goal } from '../../src/game/manager/meetingPoint';
import type { City } from './city';
import type { Fits } from './goals';
import { type Offers, offersIn } from './offers';

/**
 * Follows arrows without walking: looks up the way on the mesh, and asks who can be reached from its end and what they
 * offer. In the end it walks once to each place that one was led to, and taps the arrow again.
 */

/** what is known of the state of a step, in a condition */
type StateOf = (stepId: number) => number | undefined;
type Chance = 'yes' | 'no' | 'maybe';

/** from the morning until bedtime */
const HOURS = Array.from({ length: 16 }, (_, i) => 6.7 + i);
const NOON = 12;
/** real seconds */
const LONGEST_WALK = 25;
const STEP = 0.1;
/** whoever is so near begins to talk at once */
const BESIDE = 200;

export class ArrowWalk {
  private hour = NOON;
  /** who is kept somewhere, and where */
  private kept = { npcId: 0, at: undefined as string | undefined };
  /** conditions that hold whatever the game says */
  readonly forced = new Set<string>();
  private readonly faults = new Map<string, number[]>();
  private readonly looks = new Map<string, () => Promise<void>>();
  /** one walk to each place is enough for all tests */
  private readonly walked = new Set<string>();
  /** whose plate has been tapped last */
  private answered = '';

  private constructor(
    private readonly game: City,
    private readonly offers: Offers,
    readonly mgr: Awaited<ReturnType<typeof managers>>,
  ) {
    const { mgrNpc, Condition } = mgr;
    const { getNpcTaskPos } = mgrNpc;
    const { tryAnalysisCondition } = Condition;
    vi.spyOn(game.mgrGameTimer, 'getTodayTime').mockImplementation(() => this.hour * 3600);
    vi.spyOn(mgrNpc, 'getNpcTaskPos').mockImplementation((id) =>
      id === this.kept.npcId ? this.kept.at : getNpcTaskPos.call(mgrNpc, id),
    );
    vi.spyOn(Condition, 'tryAnalysisCondition').mockImplementation(
      (condition, resolver) =>
        this.forced.has(condition ?? '') || tryAnalysisCondition.call(Condition, condition, resolver),
    );
    this.listen();
  }

  /** nobody begins to talk: it is enough to know who would */
  private listen(): void {
    const { world } = this.game;
    const { showNpcTitle } = world;
    vi.spyOn(world, 'showNpcTitle').mockImplementation((actor, kind, text, x, y) =>
      showNpcTitle.call(world, actor, kind, text, x, y, () => {
        this.answered = actor.interactiveName;
      }),
    );
  }

  static async start(game: City): Promise<ArrowWalk> {
    return new ArrowWalk(game, await offersIn(game), await managers());
  }

  /** Each hour at which all this may be so, with each place at which somebody may be then. */
  *occasions(tag: string, condition: string, stateOf: StateOf = () => undefined): Generator<void> {
    const { cfg, mgrNpc } = this.mgr;
    const npcId = mgrNpc.getNpcIdByNpcTag(tag) ?? 0;
    const elsewhere = Object.values(cfg.get_npc_task_pos_db_map()).filter((row) => row.npcId === npcId);
    const known = new Map<string, Chance>();
    const chanceOf = (...all: string[]): Chance => {
      const text = all.filter(Boolean).join('&&');
      // most conditions don't ask for the hour
      const key = /\bhr\b/.test(text) ? `${this.hour} ${text}` : text;
      const chance = known.get(key) ?? this.chanceOf(text, stateOf);
      known.set(key, chance);
      return chance;
    };
    for (this.hour of HOURS) {
      if (chanceOf(condition) === 'no') continue;
      const places: (string | undefined)[] = [];
      let bHome = true;
      for (const row of elsewhere) {
        const chance = bHome ? chanceOf(row.condition, condition) : 'no';
        if (chance !== 'no') places.push(row.pathPoint);
        if (chance === 'yes') bHome = false;
      }
      for (const at of bHome ? [...places, undefined] : places) {
        this.kept = { npcId, at };
        yield;
      }
    }
  }

  /** whether a condition can hold at this hour, and whether it does without anything that isn't known */
  private chanceOf(condition: string, stateOf: StateOf): Chance {
    let bSure = true;
    const bMay = this.mgr.canHold(condition, ({ name, args }) => {
      const values: Record<string, () => number | undefined> = {
        hr: () => this.hour,
        PLOTMAINSTATE: () => stateOf(Number(args[0])),
      };
      const value = values[name]?.();
      bSure &&= value !== undefined;
      return value;
    });
    if (!bMay) return 'no';
    return bSure ? 'yes' : 'maybe';
  }

  blame(text: string): void {
    this.faults.set(text, [...(this.faults.get(text) ?? []), Math.floor(this.hour)]);
  }

  /** Whether the arrow ends where somebody offers what it is about; whoever is named has to be there. */
  follow(name: string, place: Goal | undefined, wanted: string, fits: Fits | null, who = ''): void {
    if (!place) {
      this.blame(`${name}: there is no arrow`);
      return;
    }
    if (!this.hasWayTo(place)) this.blame(`${name}: no way leads there`);
    // offers may depend on who is near
    this.game.world.role!.position = place;
    const [person] = Object.values(this.game.world.allNpcs[who] ?? {});
    if (person) person.position = place;
    const near = this.offers.inReachOf(place);
    const isMet = (tag: string) => !fits || this.offers.offersOf(tag).every((greeting) => greeting.some(fits));
    const met = near.find((tag) => (who ? tag === who : true) && isMet(tag));
    if (met) this.remember(name, place, met);
    else
      this.blame(
        `${name}: nobody offers "${wanted}" at ${this.kept.at ?? 'home'}, near ${near.join(', ') || 'nobody'}`,
      );
  }

  /** from the street, or from the room's own door */
  private hasWayTo(place: Goal): boolean {
    const { mgrGame } = this.game;
    const room = mgrGame.isIndoor(place) ? mgrGame.getCurInArea(place) : undefined;
    const door = room && mgrGame.getAreaConfig(room.name)?.indoorPos;
    return mgrGame.findPath(mgrGame.getPathPointData(door ?? 'role'), place).length > 0;
  }

  /** from the next corner that is some way off, by a tap on the arrow */
  private async walk(place: Goal): Promise<void> {
    const { game, mgr } = this;
    const { mgrGame, world } = game;
    const door = mgrGame.getRealTargetPos(mgrGame.getPathPointData('role'), place);
    const corners = Array.from({ length: 12 }, (_, i) => mgrGame.getPathPointData(`posTask${i + 1}`));
    const isFar = ({ x, y }: { x: number; y: number }) => Math.hypot(x - place.x, y - place.y) > BESIDE;
    const start = mgr.nearest(corners.filter(isFar), door)!;
    world.transmitToPos(start.x, start.y);
    await game.run(0.25, STEP);
    mgr.leadTo(place);
    const isThere = () => Math.hypot(world.role!.x - place.x, world.role!.y - place.y) < 1;
    for (let left = LONGEST_WALK; left > 0 && !isThere(); left--) await game.run(1, STEP);
  }

  private remember(name: string, place: Goal, tag: string): void {
    const { kept, game } = this;
    this.looks.set(`${place.x} ${place.y} ${tag}`, async () => {
      this.kept = kept;
      await this.walk(place);
      const plate = this.mgr.cfg.get_fix_NPC_feedback_db(tag)?.npcName ?? '';
      // whoever is elsewhere comes within a moment
      for (let waits = 0; waits < 6 && !game.canTouchPlate(plate); waits++) await game.run(0.25);
      if (!game.canTouchPlate(plate)) this.blame(`${name}: "${plate}" can't be touched from where the arrow ends`);
      this.answered = '';
      this.mgr.leadTo(place);
      if (this.answered !== tag) this.blame(`${name}: not ${tag}, but ${this.answered || 'nobody'} answers there`);
    });
  }

  /** goes to everybody that has been found, and tells all that was wrong */
  async finish(): Promise<string[]> {
    this.hour = NOON;
    this.forced.clear();
    for (const [key, look] of this.looks) {
      if (!this.walked.has(key)) await look();
      this.walked.add(key);
    }
    this.looks.clear();
    return [...this.faults].map(([text, hours]) => `${text} (${hours[0]} to ${hours.at(-1)} o'clock)`);
  }
}

/** those of the running game; the test also sets what only they may set */
async function managers() {
  const { cfg } = await import('../../src/cfg');
  const { Condition } = await import('../../src/game/manager/Condition');
  const { mgrNpc } = await import('../../src/game/manager/mgrNpc');
  const { mgrPlot } = await import('../../src/game/manager/plot/mgrPlot');
  const { mgrTask } = await import('../../src/game/manager/mgrTask');
  const { canHold } = await import('../../src/game/manager/configCheck/canHold');
  const { whereTo, letterFrom, missingFor } = await import('../../src/game/manager/plot/whereTo');
  const { meetingPoint } = await import('../../src/game/manager/meetingPoint');
  const { isOffered } = await import('../../src/game/manager/isOffered');
  const { leadTo } = await import('../../src/game/hud/leadTo');
  const { nearest } = await import('../../src/game/nearest');
  const ways = { whereTo, letterFrom, missingFor, meetingPoint, isOffered, leadTo, nearest };
  return { cfg, Condition, mgrNpc, mgrPlot: mgrPlot as any, mgrTask: mgrTask as any, canHold, ...ways };
}
