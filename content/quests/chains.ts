/*
 * Keeps a set of tasks as chains of steps and flattens them into three tables: one row for each
 * step, one trigger for each chain that has one, and one base task for each step. Nothing but the
 * first id of a chain is written down; the other ids follow from a step's place, by the same sum
 * in the step rows and the base tasks, which is how the tables find each other. Triggers and base
 * tasks are built when the module loads. The step rows wait for a call, because the numbers of the
 * stories come from the caller.
 */
import type { BaseTaskRow, PlotMainTaskRow, TaskTriggerRow } from '../schema';
import { watch } from './watch';

/** Tasks that people give. A chain goes on from step to step; its first step names the line it belongs to. */

const MAIN_LINE = 1;
/**
 * Chain 401 alone uses it. Like the other two it ends up as `taskLine`, in every row of the chain
 * and not just in the first.
 */
const LOVE_LINE = 2;
const SIDE_LINE = 3;

/**
 * Columns may be left out, since `empty` fills them in; `baseTaskId` can't be given at all,
 * because it is derived from the step's id. An `id` or `nextId` written into a step would win over
 * the computed one, while triggers and base tasks went on counting by position, so leave both out.
 */
interface Step extends Partial<Omit<PlotMainTaskRow, 'baseTaskId'>> {
  /** what has to be reported; none: it is done at a person, by `executeTaskNpcTag` */
  task: Partial<BaseTaskRow> & Pick<BaseTaskRow, 'exeMsg' | 'symbol' | 'exeValue'>;
  /** stories by name: when the chain begins, when the step is done, when it is rewarded */
  begin?: string;
  /**
   * Becomes `executeTaskStoryId`. In these chains it stands together with `byTalk` and an
   * `executeTaskNpcTag`, the person at whom the story is told.
   */
  doing?: string;
  /**
   * Becomes `finisTaskStoryId`. The steps that have it also name a `finisTaskNpcTag`, so the
   * reward is fetched from a person.
   */
  done?: string;
}

/**
 * A chain takes up as many ids as it has steps, without gaps: four steps from 101 on are 101 to
 * 104. The first id of another chain must lie outside that range, or rows and base tasks would
 * share a number.
 */
interface Chain {
  /** id of the first step; the next ones count on */
  id: number;
  /**
   * One of the three line constants above; chainRows copies it into each step's row.
   */
  line: number;
  /**
   * Has no id of its own, as chainTriggers puts in that of the chain. It may be missing: chain 351
   * has none and gets no row among the triggers.
   */
  trigger?: Omit<TaskTriggerRow, 'id'>;
  /**
   * The order is the order of play and also decides the ids. A step put in the middle moves all
   * later ones up by one, and their base tasks with them; one added at the end leaves the others
   * as they are. At least one is needed, or a trigger would point to an id without a row.
   */
  steps: Step[];
}

/** offered by a person */
const offeredBy = (param1: string, Condition = ''): Chain['trigger'] => ({
  type: 1,
  param1,
  param2: '150',
  Condition,
  baseTaskIds: [],
});
/** offered by a card on the screen, when nothing else is open */
const offeredAtOnce = (when: string): Chain['trigger'] => ({
  type: 2,
  param1: '',
  param2: '',
  Condition: `ISDIALOGEXIST==0&&${when}`,
  baseTaskIds: [],
});
/** begins by itself near a person */
const beginsNear = (param1: string, Condition = ''): Chain['trigger'] => ({
  type: 3,
  param1,
  param2: '160',
  Condition,
  baseTaskIds: [],
});

/** nothing reports it: a talk finishes the step */
const byTalk = { exeMsg: 'MSG_FINISH_EXECUTE_CONVERSATION', symbol: 'NONE', exeValue: 1 } as const;
/**
 * `param` says which thing is meant, as '103' with an amount of 3 in chain 351 or '102' with 2 in
 * chain 401; without it the column stays an empty string. `as const` keeps the symbol a literal
 * type instead of a plain string.
 */
const count = (exeMsg: string, exeValue: number, param = '') =>
  ({ exeMsg, symbol: 'ACCUMULATE', exeValue, param }) as const;

/**
 * The story names in here have to be known to the `storyId` that chainRows is given. A trigger and
 * the first task of its chain belong together: 701 is offered only while the amount of item 2008
 * is 0, and its first step asks for at least 1 of that same item, so nobody is sent for what he
 * already has.
 */
const chains: Chain[] = [
  {
    id: 101,
    line: MAIN_LINE,
    trigger: offeredAtOnce('day==1&&hr>6.8'),
    steps: [
      {
        title: '第一天',
        shortDesc: '捡杂物 %c/%m',
        desc: '口袋里只有几十块，晚上还要还一百。别慌，街上到处都是别人不要的宝贝。走近地上的东西，点一下就能捡起来。',
        tip: '在街上走走，行人也会掉东西。',
        firstReceiveTitle: '开始新生活',
        task: count('MSG_TAKE_GARBAGE', 3),
        rewardItems: [[2, 20]],
      },
      {
        title: '收旧货的老七',
        shortDesc: '去仓库旁边找老七',
        desc: '听说仓库旁边有位老七，什么瓶瓶罐罐都收。',
        task: byTalk,
        executeTaskNpcTag: 'NPCQiGai',
        executeTitle: '您收旧货吗？',
        doing: 'welcome',
        receiveTaskPathPointId: 'BuildingWarehouse',
        rewardItems: [
          [2, 40],
          [1026, 1],
        ],
      },
      {
        title: '挣第一笔工钱',
        shortDesc: '去地铁站看安检机',
        desc: '地铁站的赵安正缺人手：看屏幕，找危险品，看对一个给十五块。早上六点到晚上八点都能干。',
        task: count('MSG_FINISH_PACKAGE_CHECK', 1),
        receiveTaskPathPointId: 'role',
        rewardItems: [[2, 50]],
      },
      {
        title: '站稳脚跟',
        shortDesc: '攒钱 %c/%m',
        desc: '先还债，再吃饭，剩下的存起来。等你口袋里有了五百块，这座城就算认识你了。',
        task: { exeMsg: 'MSG_MONEY_NUM', symbol: 'GREATOREQUAL', exeValue: 500 },
        rewardItems: [
          [12, 2],
          [2, 100],
        ],
      },
    ],
  },
  {
    id: 201,
    line: SIDE_LINE,
    trigger: offeredBy('NPCJiangNan', 'ISHAVESOMEBODYWECHAT(4)==1'),
    steps: [
      {
        title: '第一条鱼',
        shortDesc: '在钓台钓上一条鱼',
        desc: '向江小渔借一根鱼竿，到河边的钓台上坐下。抛竿、等浮漂、收竿。最难的是中间那一步。',
        task: count('MSG_FISHING', 1),
        firstReceiveTitle: '我想学钓鱼',
        begin: 'learnFishing',
        firstTaskReceiveTip: '<color=#ffdf9a>江小渔</color>好像在等人陪她钓鱼',
        finisTaskNpcTag: 'NPCJiangNan',
        finishTitle: '看，我钓到了！',
        done: 'firstFish',
        receiveTaskPathPointId: 'poshepan',
        finishTaskPathPoint: 'NPCJiangNan',
        rewardItems: [
          [2, 60],
          [6012, 5],
        ],
      },
      {
        title: '鱼要趁新鲜',
        shortDesc: '去河鲜市场卖鱼',
        desc: '鱼放七天就不能卖了。去找周大海问问今天的行情。',
        task: count('MSG_SELL_FISH', 1),
        receiveTaskPathPointId: 'posMarket',
        rewardItems: [[2, 40]],
      },
    ],
  },
  {
    id: 301,
    line: SIDE_LINE,
    trigger: beginsNear('NPCJiaYiFang'),
    steps: [
      {
        title: '丢失的“车”',
        shortDesc: '问问滑滑板的小凯',
        desc: '陈棋王的“车”不见了，现在用瓶盖顶着。有人看见小凯的滑板换了一个奇怪的新轮子。',
        task: byTalk,
        executeTaskNpcTag: 'NPCHunHun',
        executeTitle: '你的轮子上有字',
        doing: 'wheel',
        receiveTaskPathPointId: 'NPCHunHun1',
        param: [['1']],
      },
      {
        title: '物归原主',
        shortDesc: '把棋子还给陈棋王',
        desc: '瓶盖已经连赢三局了，再不还，它就要当棋王了。',
        task: byTalk,
        executeTaskNpcTag: 'NPCJiaYiFang',
        executeTitle: '您的“车”找到了',
        doing: 'pieceBack',
        receiveTaskPathPointId: 'posJiaYiFang1',
        rewardItems: [
          [2, 80],
          [2023, 1],
        ],
      },
    ],
  },
  {
    id: 351,
    line: SIDE_LINE,
    steps: [
      {
        title: '闪电二号',
        shortDesc: '废旧金属 %c/%m',
        desc: '答应过小凯，要帮他做一个新轮子。街上的废旧金属，磨一磨也会发光。',
        task: count('MSG_TAKE_APPOINT_GARBAGE', 3, '103'),
        finisTaskNpcTag: 'NPCHunHun',
        finishTitle: '你的新轮子',
        finishTaskPathPoint: 'NPCHunHun1',
        done: 'newWheel',
        rewardItems: [
          [2, 50],
          [109, 1],
        ],
      },
    ],
  },
  {
    id: 401,
    line: LOVE_LINE,
    trigger: offeredBy('NPCQiShiYu', 'ISHAVESOMEBODYWECHAT(2)==1'),
    steps: [
      {
        title: '寻找煤球',
        shortDesc: '找线索 %c/%m',
        desc: '许知夏的猫丢了。风把寻猫启事吹得到处都是，捡起来看看，也许有人在上面写了线索。',
        task: count('MSG_TAKE_APPOINT_GARBAGE', 2, '102'),
        firstReceiveTitle: '你怎么愁眉苦脸的？',
        begin: 'missingCat',
        firstTaskReceiveTip: '<color=#ffdf9a>许知夏</color>在公园里喊一只猫的名字',
      },
      {
        title: '手机里的线索',
        shortDesc: '看许知夏的消息',
        desc: '有张纸团背面写着：“黑猫，在船上。”快打开手机，和许知夏聊聊。',
        task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 235, param: '2' },
        rewardItems: [
          [2, 100],
          [2006, 1],
        ],
      },
    ],
  },
  {
    id: 501,
    line: SIDE_LINE,
    trigger: offeredBy('NPCManagerWang', 'day>=2'),
    steps: [
      {
        title: '心跳的声音',
        shortDesc: '参加集装箱拍卖',
        desc: '沈曼邀请你去拍卖行。看好箱子，摸好钱包，手不要乱举。',
        task: count('MSG_PLAY_BLIND_CONTAINER', 1),
        firstReceiveTitle: '您找我？',
        begin: 'auctionInvite',
        firstTaskReceiveTip: '<color=#ffdf9a>沈曼</color>朝你招了招手',
        finisTaskNpcTag: 'NPCManagerWang',
        finishTitle: '我听见心跳了',
        finishTaskPathPoint: 'NPCManagerWang',
        done: 'auctionDone',
        rewardItems: [[12, 1]],
      },
    ],
  },
  {
    id: 601,
    line: SIDE_LINE,
    trigger: offeredBy('NPCHeiMao', 'day>=2'),
    steps: [
      {
        title: '酒馆的订单',
        shortDesc: '钓鱼 %c/%m',
        desc: '周大海的船漏了，酒馆的鱼还没着落。去任何一个钓台都行。',
        task: count('MSG_FISHING', 3),
        firstReceiveTitle: '海哥，怎么了？',
        begin: 'fishOrder',
        firstTaskReceiveTip: '<color=#ffdf9a>周大海</color>急得直转圈',
        finisTaskNpcTag: 'NPCHeiMao',
        finishTitle: '鱼来了！',
        finishTaskPathPoint: 'NPCHeiMao',
        done: 'fishDelivered',
        rewardItems: [
          [2, 150],
          [6011, 5],
        ],
      },
    ],
  },
  {
    id: 701,
    line: MAIN_LINE,
    trigger: offeredAtOnce('day>=3&&hr>8&&GETITEMAMOUNT(2008)==0'),
    steps: [
      {
        title: '一扇自己的窗',
        shortDesc: '租下河景公寓',
        desc: '包阿姨的公寓朝东，一睁眼就是河。只要一千五百块，铁皮屋也会为你高兴的。',
        task: { exeMsg: 'MSG_GOT_ITEM', symbol: 'GREATOREQUAL', exeValue: 1, param: '2008' },
        firstReceiveTitle: '还有空房吗？',
        receiveTaskPathPointId: 'BuildingRiverApartment',
        rewardItems: [
          [2014, 1],
          [1111, 1],
        ],
      },
      {
        title: '干净的街道',
        shortDesc: '杂物少于 3 件',
        desc: '从窗户看出去，要是街上再干净一点就好了。',
        task: { exeMsg: 'MSG_CURRENT_GARBAGE_AMOUNT', symbol: 'LESS', exeValue: 3 },
        rewardItems: [[2, 120]],
      },
    ],
  },
];

/**
 * The value of each column that a step leaves out, 0 standing for no story and no next step. Being
 * typed as a whole row, it makes the compiler ask for a value here when the schema gets another
 * required column. Its arrays are not copied: rows without their own `param` or `rewardItems`
 * share these very lists, so nobody may change them in place.
 */
const empty: PlotMainTaskRow = {
  id: 0,
  nextId: 0,
  brachStartIds: [],
  taskLine: 0,
  baseTaskId: 0,
  condition: '',
  param: [],
  title: '',
  shortDesc: '',
  desc: '',
  tip: '',
  rewardItems: [],
  statisId: 0,
  firstReceiveTitle: '',
  firstReceivePathPoint: '',
  firstReceieRange: 0,
  firstReceiveStoryId: 0,
  firstTaskReceiveTip: '',
  receiveTaskPathPointId: '',
  receiveTaskRange: 0,
  executeTitle: '',
  executeTaskStoryId: 0,
  executeTaskStoryEndId: 0,
  executeTaskNpcTag: '',
  finishTitle: '',
  finisTaskStoryId: 0,
  finishTaskStoryEndId: 0,
  finisTaskNpcTag: '',
  finishTaskPathPoint: '',
  fishTaskRange: 0,
};

/**
 * Both chainRows and chainTasks go through here, which keeps a step and its base task together:
 * step 101 has base task 3101. Other base tasks must stay clear of the numbers this yields.
 */
const baseTaskOf = (stepId: number) => 3000 + stepId;

/** `storyId` finds the number of a story by its name. */
export function chainRows(storyId: (name: string) => number): PlotMainTaskRow[] {
  // A step without a story gets 0 and `storyId` isn't asked, so the lookup sees only names that
  // were really given.
  const optional = (name?: string) => (name ? storyId(name) : 0);
  // Takes out the four fields that are no columns, the task and the three story names; what
  // remains in `row` goes into the table as it is.
  return chains.flatMap(({ id: first, line, steps }) =>
    steps.map(({ task: _, begin, doing, done, ...row }, index) => {
      // For chain 201 the first step gets id 201, nextId 202 and base task 3201, the second id
      // 202, nextId 0 and base task 3202; 0 ends the chain. `row` is spread last, so a step's own
      // columns replace the defaults.
      const id = first + index;
      return {
        ...empty,
        id,
        nextId: index + 1 < steps.length ? id + 1 : 0,
        taskLine: line,
        baseTaskId: baseTaskOf(id),
        statisId: id,
        firstReceiveStoryId: optional(begin),
        executeTaskStoryId: optional(doing),
        finisTaskStoryId: optional(done),
        ...row,
      };
    }),
  );
}

/**
 * A trigger bears the id of the chain's first step, and that is how it leads to the row with which
 * the chain begins. The empty list drops a chain without a trigger instead of leaving a hole.
 */
export const chainTriggers: TaskTriggerRow[] = chains.flatMap(({ id, trigger }) =>
  trigger ? [{ id, ...trigger }] : [],
);

/**
 * Must count the steps exactly as chainRows does. The title serves as description unless the task
 * brings its own `desc`, because `more` is spread after it; `param` travels in there too. Chain
 * 351 gives base task 3351 with the amount 3 and the param '103'.
 */
export const chainTasks: BaseTaskRow[] = chains.flatMap(({ id, steps }) =>
  steps.map(({ task: { exeMsg, symbol, exeValue, ...more }, title }, index) =>
    watch(baseTaskOf(id + index), exeMsg, symbol, exeValue, { desc: title, ...more }),
  ),
);
