/*
 * Turns talks into the numbered rows of TalkRows. Each talk first passes through withNews,
 * withWishes and withWaits, which rewrite its shorthand as ordinary actions, stories, remarks and
 * offers. compileTalks then numbers the named actions, lets a StoryWriter lay out the stories and
 * meetings, and builds options, remarks and heard tasks last. That order matters, because rows
 * refer to one another by number and storyIds is complete only when the last talk has been
 * written. Story, action, remark and condition numbers are computed from the talk's id, and a name
 * that can't be resolved throws.
 */
import { portraitOf } from '../art/people/speakers';
import { PEOPLE } from '../cast';
import { watch } from '../quests/watch';
import type {
  BaseTaskRow,
  Condition,
  NpcFeedbackRow,
  NpcOptionConditionRow,
  NpcOptionRow,
  RoleConversationRow,
  StoryRow,
} from '../schema';
import { asSentence } from './asSentence';
import { type Effect, groupOf, isQuiet, sceneOf, staysUntil, swaps, toldBy } from './effects';
import { heardIds } from './heard';
import { silence } from './nods';
import { readingTime } from './reading';
import {
  type Action,
  type Answer,
  act,
  type Beat,
  type Meeting,
  type News,
  type Remark,
  type Talk,
  tale,
  tell,
  type Wish,
} from './Talk';

export interface TalkRows {
  feedback: NpcFeedbackRow[];
  conditions: NpcOptionConditionRow[];
  options: NpcOptionRow[];
  remarks: RoleConversationRow[];
  stories: StoryRow[];
  /** remember what has been chosen once */
  heard: BaseTaskRow[];
  /** "tag.name" → id of the first row */
  storyIds: Record<string, number>;
  /** "tag.name" → id */
  actionIds: Record<string, number>;
  /** "tag.name" → the base task that remembers it */
  heardIds: Record<string, number>;
}

/** Rows that one talk may have. */
const STORY_ROWS = 1000;
/**
 * Talk 900 has the action numbers 54001 to 54060: named actions count up from the low end, effects
 * without a name count down from the high end.
 */
const ACTION_ROWS = 60;
const lastAction = ({ id }: Talk) => (id + 1) * ACTION_ROWS;
/**
 * Talk 900 numbers its remarks from 45001, so fifty fit before talk 901 begins at 45051.
 */
const REMARK_ROWS = 50;
/**
 * Counts condition rows: a meeting takes one number for each place where the talk stands.
 */
const MEETING_ROWS = 20;

export const headOf = (person: { spineId: string }) => `2d/head/${person.spineId}`;

/** what has been chosen, as a condition: [no, yes] */
export const HEARD = ['<3', '>=3'] as const;
/** "@name" in a condition stands for the state of the action of that name */
const ACTION_STATE = /@(\w+)/g;
/** Only five offers are shown: these come after the usual business, and give way to the rest of it. */
const afterBusiness = ({ meetings }: Talk, names: string[]) =>
  meetings?.map((meeting): Meeting => {
    if (meeting.brief) return meeting;
    // Offers [a, b, c, d] become [a, b, c, news1, d]; a list of three or fewer gets the names at
    // its end. toSpliced copies, so the talk passed in keeps its own list.
    return { ...meeting, offers: meeting.offers.toSpliced(BUSINESS, 0, ...names) };
  });
const BUSINESS = 3;
/**
 * Matches "day>=12", but not "day>=12&&hr<9".
 */
const PLAIN = /^day>=\d+$/;
/**
 * Empty and missing parts drop out: all('day>1', '', 'mo>=5') gives "day>1&&mo>=5", and with
 * nothing left the result is ''.
 */
const all = (...conditions: (Condition | false | undefined)[]): Condition => conditions.filter(Boolean).join('&&');

/** News become actions. Those that only wait for a day come one after the other. */
function withNews(talk: Talk): Talk {
  if (!talk.news) return talk;
  let last = '';
  const asAction = ({ number, when, title }: News, index: number): [string, Action] => {
    const name = `news${index + 1}`;
    const bPlain = PLAIN.test(when);
    const turn = all(when, bPlain && last && `@${last}${HEARD[1]}`, talk.speaks);
    if (bPlain) last = name;
    return [name, tale(title, name, { when: turn, once: number, topic: true })];
  };
  const actions = talk.news.map(asAction);
  const names = actions.map(([name]) => name);
  // The generated actions come after the talk's own, which therefore keep their numbers. An own
  // action or story called "news1" would be replaced.
  return {
    ...talk,
    actions: { ...talk.actions, ...Object.fromEntries(actions) },
    stories: {
      ...talk.stories,
      ...Object.fromEntries(talk.news.map(({ beats }, index) => [names[index], beats])),
    },
    meetings: afterBusiness(talk, names),
  };
}

/** Whoever has the thing with them can offer it, before there is time for news. */
function withWishes(talk: Talk): Talk {
  const { wishes = [] } = talk;
  if (!wishes.length) return talk;
  // The number comes from the position of the wish object itself, so each wish must be an object
  // of its own.
  const offerOf = (wish: Wish) => `wish${wishes.indexOf(wish) + 1}`;
  const tradeOf = (wish: Wish) => `gave${wishes.indexOf(wish) + 1}`;
  // Depends on the trade and not on the offer: whoever hears the offer and declines can come back
  // to it.
  const open = (wish: Wish) => `@${tradeOf(wish)}${HEARD[0]}`;
  const when = (wish: Wish) => all(`GETITEMAMOUNT(${wish.item})>0`, open(wish), talk.speaks);
  const actions = wishes.flatMap((wish): [string, Action][] => {
    const { number, item, gives, title } = wish;
    // Two actions for each wish: wish1 tells the story and can be repeated, gave1 swaps the things
    // and is the one that is remembered.
    return [
      [offerOf(wish), tale(title, offerOf(wish), { when: when(wish), topic: true })],
      [tradeOf(wish), { text: title, does: swaps(item, gives), once: number }],
    ];
  });
  const stories = wishes.map((wish): [string, Beat[]] => {
    // A wish has exactly three parts in this order: what is said first, the words of the single
    // answer, and the beat that follows the trade.
    const [seen, button, thanks] = wish.beats;
    return [offerOf(wish), [{ ...seen, answers: [act(button, button, tradeOf(wish), thanks)] }]];
  });
  // Mumbled remarks end with the trade as well, but they don't ask whether the player has the
  // thing.
  return {
    ...talk,
    actions: { ...talk.actions, ...Object.fromEntries(actions) },
    stories: { ...talk.stories, ...Object.fromEntries(stories) },
    remarks: [
      ...(talk.remarks ?? []),
      ...wishes.flatMap((wish): Remark[] => (wish.mumbles ? [[open(wish), wish.mumbles]] : [])),
    ],
    meetings: afterBusiness(talk, wishes.map(offerOf)),
  };
}

/** Nobody has to stand about until the hour of a task. */
function withWaits(talk: Talk): Talk {
  const { waits = [] } = talk;
  if (!waits.length) return talk;
  const names = waits.map((_, index) => `wait${index + 1}`);
  // Offered only before the hour: for 18 the condition ends in "&&hr<18". The second action does
  // the waiting; it is reached through the story's answer and isn't added to the offers, so it
  // needs no button text.
  const actions = waits.flatMap(({ when, hour, waiting: [title] }, index): [string, Action][] => [
    [names[index], tale(title, names[index], { when: `${when}&&hr<${hour}`, task: true })],
    [`${names[index]}over`, { does: staysUntil(hour) }],
  ]);
  const stories = waits.map(({ waiting: [, happens, words] }, index): [string, Beat[]] => [
    names[index],
    [tell(happens, { answers: [act(words, words, `${names[index]}over`)] })],
  ]);
  // Waits go to the very front, in brief meetings too, which news and wishes leave alone.
  return {
    ...talk,
    actions: { ...talk.actions, ...Object.fromEntries(actions) },
    stories: { ...talk.stories, ...Object.fromEntries(stories) },
    meetings: talk.meetings?.map((meeting) => ({ ...meeting, offers: [...names, ...meeting.offers] })),
  };
}

export function compileTalks(plainTalks: readonly Talk[]): TalkRows {
  // The order decides how offers are sorted. Wishes are inserted at the same place as news but
  // later, so they stand before it; waits come last, or they would count among the first three
  // offers and push news and wishes forward.
  const talks = plainTalks.map(withNews).map(withWishes).map(withWaits);
  const rows: TalkRows = {
    feedback: [],
    conditions: [],
    options: [],
    remarks: [],
    stories: [],
    heard: [],
    storyIds: {},
    actionIds: {},
    heardIds: {},
  };
  const tags = new Map<number, string>();
  // names first: talks refer to one another
  for (const talk of talks) {
    // Two talks with one id would write the same row numbers.
    if (tags.has(talk.id))
      throw new Error(`the talks "${tags.get(talk.id)}" and "${talk.tag}" have the same id ${talk.id}`);
    tags.set(talk.id, talk.tag);
    Object.keys(talk.actions ?? {}).forEach((name, index) => {
      // Counting from 1 keeps 0 free, which stands for "no effect" in a story row and for "not
      // found" in the lookups.
      rows.actionIds[`${talk.tag}.${name}`] = talk.id * ACTION_ROWS + index + 1;
    });
    // Needed before the rows are built, because conditions may ask for the state of an action
    // further down.
    for (const [name, id] of Object.entries(heardIds(talk))) rows.heardIds[`${talk.tag}.${name}`] = id;
  }
  const stories = new StoryWriter(rows);
  for (const talk of talks) stories.write(talk);
  // A second pass, because a "story:" parameter may point to a later talk, and because the writer
  // collects the unnamed effects while it writes.
  for (const talk of talks) {
    // An unseen talk gets no feedback row, but all its other rows.
    if (!talk.unseen) rows.feedback.push(...namesOf(talk).map((name) => feedbackOf(talk, name)));
    rows.remarks.push(...remarksOf(talk, rows));
    for (const [name, action] of Object.entries(talk.actions ?? {})) {
      const id = rows.actionIds[`${talk.tag}.${name}`];
      rows.options.push({
        ...optionOf(id, action, talk, action.text ?? name, rows.storyIds),
        Condition: conditionOf(name, action, talk.tag, rows),
      });
      const heardId = rows.heardIds[`${talk.tag}.${name}`];
      if (heardId) rows.heard.push(heardTask(heardId, id, action, talk, rows));
    }
    // Effects written straight into an answer have no condition and aren't remembered.
    for (const { id, does, words } of stories.effectsOf(talk))
      rows.options.push(optionOf(id, { does }, talk, words, rows.storyIds));
  }
  return rows;
}

const speakerOf = ({ speaker, face }: Talk) => speaker ?? face?.name;
const wordsOf = ({ say, tell }: Beat) => say ?? tell ?? '';
/**
 * For error messages: a beat without words of its own is recognised by the title of its first
 * answer.
 */
const wordsIn = (beat: Beat) => wordsOf(beat) || beat.answers?.[0]?.title;

/** Whose favour the line can win. */
function personOf(talk: Talk, { by }: Beat) {
  if (typeof by === 'number') return PEOPLE.find(({ id }) => id === by);
  // Also reached when `by` is a string: another name may be shown, but the favour still goes to
  // the talk's own speaker, or else to the person with the talk's id.
  return PEOPLE.find(({ name }) => name === speakerOf(talk)) ?? PEOPLE.find(({ id }) => id === talk.id);
}

/** By these names the things of the map ask for their talk. */
function namesOf({ tag, stands }: Talk): string[] {
  const places = stands?.at ?? [];
  // "Stall" with two places becomes Stall_1 and Stall_2; with one place or none it stays "Stall".
  return places.length > 1 ? places.map((_, index) => `${tag}_${index + 1}`) : [tag];
}

function feedbackOf(talk: Talk, name: string): NpcFeedbackRow {
  const { title, visible = '', category = '', reach = [110, 110], height = 132 } = talk;
  return {
    id: name,
    npcTag: name,
    npcName: title,
    Condition: visible,
    category,
    bCanLoveFlyer: false,
    loadingPosId: 0,
    interactiveDisX: reach[0],
    interactiveDisY: reach[1],
    titleOffsetX: 0,
    titleOffsetY: height,
    dialogueOffsetX: 0,
    dialogueOffsetY: height,
    effX: 0,
    effY: 0,
    statisPoint: 57000 + talk.id,
  };
}

function remarksOf({ id, tag, remarks = [], topic, speaks }: Talk, rows: TalkRows): RoleConversationRow[] {
  const withCondition = (remark: Remark) => (typeof remark === 'string' ? (['', remark] as const) : remark);
  // Only the usual remarks are bound to topic.otherwise, while `speaks` below applies to both
  // kinds. The numbers run through both lists, so another usual remark shifts those of the topic.
  const usual = remarks.map(withCondition).map(([when, text]): Remark => [all(when, topic?.otherwise), text]);
  return [...usual, ...(topic?.remarks ?? [])].map(withCondition).map(([condition, content], index) => {
    return {
      id: id * REMARK_ROWS + index + 1,
      npcName: tag,
      conversationNpcName: '',
      condition: named(all(condition, speaks), tag, rows),
      delayTime: 0,
      content,
    };
  });
}

function optionOf(
  id: number,
  action: Action,
  talk: Talk,
  words: string,
  storyIds: Record<string, number>,
): NpcOptionRow {
  const { text = '', does, coin = 0, minutes = 0, advert = '', task, topic } = action;
  const param = does.param.map((list) =>
    list.map((value) => {
      // "story:deal" is looked up in this talk, "story:Stall.deal" as it stands. Numbers and other
      // strings pass unchanged.
      if (typeof value !== 'string' || !value.startsWith('story:')) return value;
      const name = value.slice('story:'.length);
      const story = storyIds[name.includes('.') ? name : `${talk.tag}.${name}`];
      if (!story) throw fault(talk, words, `no story is called "${name}"`);
      return story;
    }),
  );
  // The condition stays empty here; compileTalks fills it in for named actions.
  return {
    id,
    name: text,
    type: does.type,
    param,
    Condition: '',
    needCoin: coin,
    needMins: minutes,
    adEventId: advert,
    itemStatisId: 52000 + id,
    statisPoint: 58000 + id,
    ...(task && { bTask: task }),
    ...(topic && { bTopic: topic }),
  };
}

function conditionOf(
  name: string,
  { when = '', once, daily, coin = 0, text }: Action,
  tag: string,
  rows: TalkRows,
): string {
  // A `once` action disappears when its base task reaches the heard state. It is compared with
  // undefined, so a number of 0 counts too.
  return all(
    named(when, tag, rows),
    once !== undefined && `BASESTATE(${rows.heardIds[`${tag}.${name}`]})${HEARD[0]}`,
    daily && `TODAYEVENT(ADVICE_${rows.actionIds[`${tag}.${name}`]})==0`,
    // an answer that buys something is thanked for at once, and mustn't be given without the money
    !text && coin > 0 && `mo>=${coin}`,
  );
}

/** with the states of the actions that it names */
const named = (condition: string, tag: string, { heardIds }: TalkRows): string =>
  condition.replace(ACTION_STATE, (state, name: string) => {
    const id = heardIds[`${tag}.${name}`];
    if (!id) throw new Error(`${tag}, "${condition}": nothing that is offered once is called "${state}"`);
    return `BASESTATE(${id})`;
  });

/**
 * A story has been heard when it has ended, with the scene that it leads to; who reads along in a group needs no invitation,
 * however long ago it came; anything else has been when it was chosen.
 */
function heardTask(
  id: number,
  optionId: number,
  { text, does }: Action,
  talk: Talk,
  { storyIds }: TalkRows,
): BaseTaskRow {
  const more = { bDefaultUnlcok: true, desc: `聊过“${text}”` };
  const group = groupOf(does);
  if (group) return watch(id, 'MSG_CHAT_WITH_GROUP', 'GREATOREQUAL', 1, { ...more, param: String(group) });
  const story = toldBy(does);
  // Without a group or a story, the choice of the option itself is what counts.
  if (!story) return watch(id, 'MSG_SLELECT_OPTION', 'ACCUMULATE', 1, { ...more, param: String(optionId) });
  // The scene goes before the story's end: if an answer leads to a scene, the task waits for that
  // one. Otherwise the story is looked up under this talk's tag, so a remembered action has to
  // tell a story of its own talk.
  const scene = sceneAfter(talk, talk.stories?.[story] ?? []);
  if (scene) return watch(id, 'MSG_FINISH_PERFORM', 'EQUAL', scene, more);
  return watch(id, 'MSG_FINISH_STROY', 'EQUAL', find(storyIds, `${talk.tag}.${story}`), more);
}

function sceneAfter(talk: Talk, beats: readonly Beat[]): number {
  // Searches depth first and returns the first scene: an answer's own effect comes before the
  // beats that follow it. Stories that an effect goes on with aren't searched; 0 means no scene.
  for (const { does, next = [] } of beats.flatMap(({ answers = [] }) => answers)) {
    const effect = typeof does === 'string' ? talk.actions?.[does]?.does : does;
    const scene = sceneOf(effect) || sceneAfter(talk, next);
    if (scene) return scene;
  }
  return 0;
}

/** by the words the place is found where they are written */
const fault = ({ title, speaker, tag }: Talk, words: string, what: string) =>
  new Error(`${title || speaker || tag}, "${words}": ${what}`);

export function find(ids: Record<string, number>, name: string): number {
  const id = ids[name];
  if (!id) throw new Error(`Nothing in the talks is called "${name}"`);
  return id;
}

/** Lays the beats of stories out as numbered rows that jump to one another. */
class StoryWriter {
  /**
   * Shared by all stories and meetings of the talk being written; write() sets it anew for each
   * talk.
   */
  private nextId = 0;
  /** of answers that name no action; their numbers count down from the talk's last */
  private readonly effects = new Map<Talk, { does: Effect; words: string }[]>();

  constructor(private readonly rows: TalkRows) {}

  write(talk: Talk): void {
    this.nextId = talk.id * STORY_ROWS + 1;
    for (const [name, beats] of Object.entries(talk.stories ?? {})) {
      this.rows.storyIds[`${talk.tag}.${name}`] = this.writeStory(talk, beats);
    }
    let id = talk.id * MEETING_ROWS;
    // The nod or silence is written once per talk and shared by its meetings.
    const gestures: Record<string, number> = {};
    for (const { when = '', beats, again, offers, brief } of talk.meetings ?? []) {
      const storyId = this.writeStory(talk, beats);
      const gesture = brief ? silence : talk.nod;
      // what asks for an answer is asked again
      const bAgain = !talk.nod || beats.some(({ answers }) => answers);
      // Beats of its own for the next time win; otherwise the shared gesture, unless the meeting
      // asks something or the talk has no nod. In those cases againId is left out of the row.
      const againId = again
        ? this.writeStory(talk, again)
        : !bAgain && gesture && (gestures[gesture] ??= this.writeStory(talk, [tell(gesture)]));
      // The first beat's words only serve to locate an error, but they are read for each offer, so
      // a meeting with offers needs a beat.
      const option = offers.map((name) => this.offered(talk, name, wordsOf(beats[0])));
      for (const npcTag of namesOf(talk)) {
        this.rows.conditions.push({
          id: ++id,
          npcTag,
          Condition: when,
          storyId,
          ...(againId && { againId }),
          option,
          bMinimumGuarantee: !when,
        });
      }
    }
    // nextId already stands behind the last row, so talk 900 may use 900001 to 900999.
    if (this.nextId > (talk.id + 1) * STORY_ROWS) throw new Error(`${talk.tag} talks too much`);
  }

  /** Whoever it is about is seen from the start, also when nobody speaks yet. */
  private writeStory(talk: Talk, beats: readonly Beat[]): number {
    const id = this.writeBeats(talk, beats, 0);
    // Found by its id and not by position: rows below an answer are pushed while the row above
    // them is still being built.
    const first = this.rows.stories.find((row) => row.id === id);
    const about = speakerOf(talk) ?? talk.title;
    if (first && about && !first.iconHead) Object.assign(first, { iconHead: portraitOf(about), talker: about });
    return id;
  }

  /** Returns the id of the first beat; after the last comes `after`, or the end. */
  private writeBeats(talk: Talk, beats: readonly Beat[], after: number): number {
    // A missing `say` or `tell` counts as 'x' and passes; only an empty string is caught.
    const silent = beats.find(({ say = 'x', tell = 'x' }) => !say || !tell);
    if (silent) throw fault(talk, beats.map(wordsIn).find(Boolean) ?? '', 'a line beside it has no words');
    // All numbers are taken before any row is built, because each beat needs its successor's
    // number and answers take further numbers in between.
    const ids = beats.map(() => this.nextId++);
    beats.forEach((beat, index) => {
      const next = beat.ends ? 0 : (ids[index + 1] ?? after);
      // A marked beat can be entered like a story of its own.
      if (beat.mark) this.rows.storyIds[`${talk.tag}.${beat.mark}`] = ids[index];
      this.rows.stories.push(this.rowOf(talk, beat, ids[index], next));
    });
    return ids[0] ?? after;
  }

  private rowOf(talk: Talk, beat: Beat, id: number, next: number): StoryRow {
    const { answers = [], likes = 0 } = beat;
    const person = personOf(talk, beat);
    if (typeof beat.by === 'number' && !person) throw fault(talk, wordsOf(beat), `nobody has the number ${beat.by}`);
    const named = typeof beat.by === 'string' ? beat.by : undefined;
    // A string in `by` is used as it is and a number gives that person's name. Without either it
    // is the talk's speaker, then the person found, then the title.
    const speaker =
      named ?? (typeof beat.by === 'number' ? person?.name : (speakerOf(talk) ?? person?.name)) ?? talk.title;
    return {
      id,
      talker: beat.say || beat.by ? speaker : '',
      iconHead: beat.say || beat.by ? portraitOf(speaker) : '',
      conversation: beat.say ?? '',
      narrator: beat.tell ?? '',
      textOptions: answers.map((one) => asSentence(one.say ?? one.title)),
      textOptionTitles: answers.map((one) => one.title),
      optionEffects: answers.map((one) => (one.does ? this.effectId(talk, one.does, one.title) : 0)),
      optionJumpId: answers.map((one) => {
        // Beats under an answer return to the main line only if the beat goes on; otherwise the
        // story ends with them.
        if (one.next) return this.writeBeats(talk, one.next, beat.goesOn ? next : 0);
        // The last beat has nothing to jump to, so the answer gets a pause, unless the beat is
        // marked.
        return next || (beat.mark ? 0 : this.writePause(talk, one));
      }),
      optionSoundIds: answers.map(() => 0),
      extraWord: '',
      continueJumpId: answers.length ? 0 : next,
      overDelay: readingTime((beat.say ?? '') + (beat.tell ?? '')),
      soundId: beat.sound ?? 0,
      npcId: likes ? (person?.id ?? 0) : 0,
      addFavority: likes,
      bOver: !answers.length && !next,
    };
  }

  /** Nobody says anything until the player's last words have been read; whatever they begin mustn't wait for that. */
  private writePause(talk: Talk, { title, say = title, does }: Answer): number {
    const effect = typeof does === 'string' ? talk.actions?.[does]?.does : does;
    // A jump of 0 leaves the story at once, so that a screen or another story can begin.
    if (effect && !isQuiet(effect)) return 0;
    const id = this.nextId++;
    // An empty beat without answers, shown for as long as the player's words take to read.
    this.rows.stories.push({ ...this.rowOf(talk, {}, id, 0), overDelay: readingTime(say) });
    return id;
  }

  private effectId(talk: Talk, does: Effect | string, words: string): number {
    if (typeof does === 'string') return this.actionId(talk, does, words);
    const effects = this.effects.get(talk) ?? [];
    this.effects.set(talk, effects);
    // push returns the new length: in talk 900 the first effect gets 54060, the second 54059.
    // effectsOf has to count the same way.
    return lastAction(talk) - effects.push({ does, words }) + 1;
  }

  effectsOf(talk: Talk): { id: number; does: Effect; words: string }[] {
    const effects = this.effects.get(talk) ?? [];
    // Both ends share sixty numbers: 40 actions and 20 effects fit, one more would make them
    // overlap. Call this after write(), which fills the list.
    if (Object.keys(talk.actions ?? {}).length + effects.length > ACTION_ROWS)
      throw new Error(`${talk.tag} does too much`);
    return effects.map((one, index) => ({ id: lastAction(talk) - index, ...one }));
  }

  private offered(talk: Talk, name: string, words: string): number {
    const id = this.actionId(talk, name, words);
    const action = talk.actions?.[name];
    if (action && !action.text) {
      // If the action tells a story, the error quotes that story's first line, otherwise the words
      // of the meeting.
      const first = talk.stories?.[toldBy(action.does) ?? '']?.[0];
      throw fault(talk, first ? wordsOf(first) : words, `"${name}" is offered, but has no text for its button`);
    }
    return id;
  }

  private actionId(talk: Talk, name: string, words: string): number {
    // A name with a dot reaches an action of another talk, whose number is known since all names
    // are collected first.
    const id = this.rows.actionIds[name.includes('.') ? name : `${talk.tag}.${name}`];
    if (!id) throw fault(talk, words, `nothing that one can do is called "${name}"`);
    return id;
  }
}
