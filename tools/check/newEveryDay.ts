import type { TableName, TableSet, Tables } from '../../content/schema';
import type { AttributeCall } from '../../src/game/manager/conditionAttributes';
import type { Value } from '../../src/game/manager/conditionParser';
import { canHold } from '../../src/game/manager/configCheck/canHold';

/** Days that the story lasts, and what each of them has to bring. */
const DAYS = 55;
const WANTED = 2;

/** A player who is busy and pays in time: from which day on the four are that fond of them, and what they own. */
const STAGE_DAYS = [1, 5, 12, 24];
const OWNED: Record<number, number> = { 2008: 6, 7007: 8 };

const CALL = 1;
const NIGHT = 2;
const AT_AN_HOUR = 2;
const OPENS_TASKS = 187;
const EVENT_OPENS_TASK = 6;
const PLAIN_TALK = 97;

type Row<Name extends TableName> = Tables[Name];

/** Something that one meets once. */
interface Thing {
  name: string;
  when: string;
  /** also has to be so */
  ready?(): boolean;
  /** what the rest of the city knows afterwards */
  met?(): void;
}

/** Lives day by day through what the tables hold, and notes on which day each thing is met for the first time. */
export class FirstMeetings {
  readonly days: string[][] = [[]];
  private today = 0;
  private open: Thing[] = [];
  /** what has come up while the others were looked through */
  private later: Thing[] = [];
  /** step → days on which it was begun and done */
  private readonly begun = new Map<number, number>();
  private readonly done = new Map<number, number>();
  /** base task → day on which it was done, for talks and calls; -1 while that is still to come */
  private readonly heard = new Map<number, number>();
  private bCalled = false;

  constructor(private readonly tables: TableSet) {
    this.open = [...this.tasks(), ...this.calls(), ...this.letters(), ...this.events(), ...this.talks()];
    for (this.today = 1; this.today <= DAYS; this.today++) this.liveToday();
  }

  private liveToday(): void {
    const news: string[] = [];
    this.days.push(news);
    this.bCalled = false;
    for (let met = -1; met !== news.length + this.done.size; ) {
      met = news.length + this.done.size;
      this.open = this.open.filter((thing) => {
        if (thing.ready?.() === false || !this.holds(thing.when)) return true;
        thing.met?.();
        if (thing.name) news.push(thing.name);
        return false;
      });
      this.goOn();
      this.open.push(...this.later.splice(0));
    }
  }

  private readonly holds = (condition: string) => canHold(condition, (call) => this.know(call));

  private know({ name, args }: AttributeCall): Value | undefined {
    const id = Number(args[0]);
    if (name === 'day' || name === 'mainTaskProgress') return this.today;
    if (name === 'NPCSTAGE') return STAGE_DAYS.filter((day) => day <= this.today).length;
    if (name === 'GETITEMAMOUNT' && OWNED[id]) return Number(this.today >= OWNED[id]);
    if (name === 'BASESTATE' && this.heard.has(id)) return (this.heard.get(id) ?? -1) > 0 ? 3 : 1;
    if (name !== 'PLOTMAINSTATE') return undefined;
    // word of what has been done spreads overnight
    if ((this.done.get(id) ?? DAYS) < this.today) return 4;
    return this.begun.has(id) ? 2 : 1;
  }

  private rows<Name extends TableName>(table: Name): Row<Name>[] {
    return Object.values(this.tables[table] ?? {}) as Row<Name>[];
  }

  // ---- tasks

  private begin(id: number): void {
    if (id && !this.begun.has(id)) this.begun.set(id, this.today);
  }

  /** Whoever has time does each step on the day on which it is open. */
  private goOn(): void {
    for (const id of this.begun.keys()) {
      const step = this.tables.plot_main_task_db?.[id];
      if (!step || this.done.has(id)) continue;
      this.done.set(id, this.today);
      this.giveTasks(step.brachStartIds);
      this.await(step.nextId, '');
    }
  }

  /** the next step of a task is nothing new, and has no name */
  private await(id: number, name: string): void {
    const step = this.tables.plot_main_task_db?.[id];
    if (step && !this.begun.has(id)) this.later.push({ name, when: step.condition, met: () => this.begin(id) });
  }

  private tasks(): Thing[] {
    return this.rows('task_trigger_condition_db').map(({ id, Condition }) => {
      const { condition = '', title = '' } = this.tables.plot_main_task_db?.[id] ?? {};
      return {
        name: `任务“${title}”`,
        when: Condition,
        ready: () => !this.begun.has(id) && this.holds(condition),
        met: () => this.begin(id),
      };
    });
  }

  /** tasks that an answer, a message or an event begins */
  private giveTasks(ids: readonly unknown[]): void {
    for (const id of ids.map(Number)) this.await(id, `任务“${this.tables.plot_main_task_db?.[id]?.title}”`);
  }

  // ---- the phone

  private calls(): Thing[] {
    return this.rows('main_task_db').flatMap(({ type, taskProgress, condition, baseTaskId, storyId }) => {
      const name = `电话“${this.tables.chat_db?.[storyId]?.conversation}”`;
      if (type === CALL) {
        this.heard.set(baseTaskId, -1);
        const met = () => {
          this.bCalled = true;
          this.heard.set(baseTaskId, this.today);
        };
        return { name, when: condition, ready: () => !this.bCalled, met };
      }
      // other openings of the same evening
      if (type !== NIGHT || condition.includes('GETITEM') || condition.includes('BASESTATE')) return [];
      return { name, when: condition, ready: () => taskProgress === this.today };
    });
  }

  private letters(): Thing[] {
    return this.rows('plot_chat_db')
      .filter(({ bFirst }) => bFirst)
      .map((first) => {
        const { preTaskId, intervalAfterTask, baseTaskId, favorabilityRange, effectOptionId, mutexGroup } = first;
        const opened = this.rows('plot_chat_db').flatMap((row) =>
          row.mutexGroup === mutexGroup && row.effectOptionId ? this.tasksOf(row.effectOptionId) : [],
        );
        const ready = () => {
          const begun = this.begun.get(preTaskId);
          if (preTaskId && (begun === undefined || (intervalAfterTask > 0 && begun === this.today))) return false;
          if (baseTaskId.some((id) => (this.heard.get(id) ?? 1) < 0)) return false;
          return (favorabilityRange[0] ?? 0) <= this.today * 2;
        };
        const when = this.tables.fix_NPC_option_db?.[effectOptionId]?.Condition ?? '';
        return { name: `聊天“${first.content || first.title}”`, when, ready, met: () => this.giveTasks(opened) };
      });
  }

  private tasksOf(optionId: number): (string | number)[] {
    const { type, param } = this.tables.fix_NPC_option_db?.[optionId] ?? { type: 0, param: [] };
    return type === OPENS_TASKS ? (param[0] ?? []) : [];
  }

  // ---- the street

  /** Those that come by chance may not come at all. */
  private events(): Thing[] {
    return this.rows('special_event_db')
      .filter(({ triggerType, condition }) => triggerType === AT_AN_HOUR || !condition.includes('RANDOM'))
      .map(({ desc, condition, showType, showParam }) => ({
        name: `小事“${desc || this.wordsOf(Number(showParam))}”`,
        when: condition,
        met: () => showType === EVENT_OPENS_TASK && this.giveTasks([showParam]),
      }));
  }

  private wordsOf(storyId: number): string {
    const { conversation = '', narrator = '' } = this.tables.story_db?.[storyId] ?? {};
    return conversation || narrator;
  }

  /** What somebody tells once. */
  private talks(): Thing[] {
    return this.rows('base_task_db').flatMap(({ id, exeMsg, param }) => {
      const option = exeMsg === 'MSG_SLELECT_OPTION' ? this.tables.fix_NPC_option_db?.[Number(param)] : undefined;
      if (!option) return [];
      this.heard.set(id, -1);
      const name = option.type === PLAIN_TALK ? `闲聊“${option.name}”` : `“${option.name}”`;
      return { name, when: option.Condition, met: () => this.heard.set(id, this.today) };
    });
  }
}

/** On each day of the story a player meets at least two things for the first time. */
export function emptyDays(tables: TableSet): string[] {
  return new FirstMeetings(tables).days.flatMap((things, day) => {
    if (day === 0 || things.length >= WANTED) return [];
    const found = things.length ? `只有${things.join('、')}` : '什么新鲜事也没有';
    return [`第 ${day} 天${found}：再写一件这天才会遇到的（任务、电话、聊天、小事或闲聊）`];
  });
}
