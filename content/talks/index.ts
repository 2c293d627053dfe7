/*
 * Gathers what is said in the streets and compiles it into rows once, when the module loads. Each
 * person's own talk is merged with what other modules know about them, looked up by the same name,
 * and turned into a `Talk`. People and places then receive the waits that carry their tag, and the
 * quest talks join them last. `storyId` looks names up in the compiled result, so it works only
 * after all this has run.
 */
import { type ResidentName, residentNamed } from '../cast';
import { questTalks, waits } from '../quests/chapters';
import { BACK_ASHORE, BEFORE_IT_SAILS, OTHER_THINGS } from '../quests/lastFerry';
import { DARK } from '../quests/nightfall';
import { SILENCE } from '../quests/secrets';
import { afterwards } from './afterwards';
import { compileTalks, find } from './compile';
import { greatDay } from './greatDay';
import guQinghe from './guQinghe';
import jiangXiaoyu from './jiangXiaoyu';
import { leisure } from './leisure';
import { market } from './market';
import { mumbles } from './mumbles';
import { townNews } from './news';
import { nods } from './nods';
import { places } from './places';
import { sceneTalks } from './sceneTalks';
import suWanqing from './suWanqing';
import type { PersonTalk, Talk, Wait } from './Talk';
import { wishes } from './wishes';
import { workers } from './workers';
import xuZhixia from './xuZhixia';

/** Everybody whom one can meet has something to say. */
const people: Record<ResidentName, PersonTalk> = {
  苏晚晴: suWanqing,
  许知夏: xuZhixia,
  顾青禾: guQinghe,
  江小渔: jiangXiaoyu,
  ...market,
  ...workers,
  ...leisure,
};

const peopleTalks = Object.entries(people).map(([name, talk]): Talk => {
  const resident = name as ResidentName;
  const { id, tag } = residentNamed(resident);
  // Both `afterwards` and the scene below may have nothing for a resident; the defaults keep the
  // spreads further down from meeting undefined.
  const { remarks = [], news = [] } = afterwards[resident] ?? {};
  const scene = sceneTalks[resident];
  // There is no fallback here: a resident without a pair would make the destructuring throw while
  // the module loads.
  const [before, after] = greatDay[resident];
  // The order of keys matters. What stands below `...talk` replaces the talk's own value, so
  // `actions`, `news` and `remarks` have to spread that value in again or it would be lost. An
  // action of the scene wins over one of the same name in the talk. `townNews` is taken only if
  // the talk has no `news` at all; an empty list counts as having some.
  return {
    id,
    tag,
    title: name,
    ...talk,
    nod: nods[resident],
    wishes: wishes[resident],
    actions: { ...talk.actions, ...scene?.actions },
    news: [...(scene?.news ?? []), ...(talk.news ?? townNews[resident] ?? []), ...news],
    remarks: [...(talk.remarks ?? []), ...remarks, ...(mumbles[resident] ?? [])],
    topic: {
      otherwise: OTHER_THINGS,
      remarks: [
        [BEFORE_IT_SAILS, before],
        [BACK_ASHORE, after],
      ],
    },
  };
});

/** while the phone is silent */
const silence: Wait & { tag: string } = {
  tag: 'NPCMaoBuBa',
  when: SILENCE,
  hour: DARK,
  waiting: ['坐到天黑', '你看手机，阿树看你。他擦了二十只杯子，有六只是擦过的。', '天黑了'],
};

/**
 * A wait finds its talk by `tag` alone, so one whose tag belongs to nobody in this list is dropped
 * without a complaint. Quest talks are added afterwards and get no waits here.
 */
const inTheStreets = [...peopleTalks, ...places].map((talk) => ({
  ...talk,
  waits: [...waits, silence].filter(({ tag }) => tag === talk.tag),
}));

/** All that is said in the streets, as rows of the tables. */
export const talks = compileTalks([...inTheStreets, ...questTalks]);

/** Number of a story by its name: "quests.welcome". */
export const storyId = (name: string): number => find(talks.storyIds, name);
