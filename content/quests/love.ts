import type {
  AccidentConversationRow,
  AccidentSentenceRow,
  FollowConversationRow,
  LoveGiftRow,
  LoveMemoryRow,
  LoveNpcRow,
  LoveNpcStageRow,
  SentenceRow,
} from '../schema';

/** What the four companions like, say on the way and remember. */

type Spoken = [speaker: 'her' | 'me', text: string];

interface Sweetheart {
  id: number;
  tag: string;
  spineId: string;
  likes: string;
  place: string;
  /** what she says of the player in the love book, by stage */
  words: [string, string, string, string];
  /** gifts, dearest first; each stage takes one more kind */
  gifts: number[];
  memories: [title: string, content: string][];
  /** what she gives when she meets the player by chance */
  present: number;
  greeting: Spoken[];
  giving: Spoken[];
  umbrella: Spoken[];
  walks: Spoken[][];
}

const sweethearts: Sweetheart[] = [
  {
    id: 1,
    tag: 'NPCWuChuMan',
    spineId: 'nvzhu01',
    likes: '喜欢老唱片、温水，和第一排有人。',
    place: '白天在广场的合唱舞台',
    words: [
      '那个夸我像猫踩到云的人。',
      '他坐在第一排的时候，我不怕高音。',
      '歌写了一半，另一半在他那里。',
      '以后的每一首歌，都先唱给他听。',
    ],
    gifts: [2058, 2007, 2051, 1041, 2001],
    memories: [
      ['云和猫', '第一次见面那天，你说我的高音像猫踩到了云。后来我每次唱到那里，都会笑。'],
      ['第一排靠左', '那把不摇的椅子，我偷偷用纸垫过。怕你坐得不稳，听得不稳。'],
      ['半首歌', '写到“河水”两个字的时候，笔没水了。你说，那就用真的河水写。'],
    ],
    present: 1041,
    greeting: [
      ['her', '咦，是你！我刚唱到你来了。'],
      ['me', '那我来得正合拍。'],
      ['her', '今天风是C大调的，适合散步。'],
    ],
    giving: [
      ['her', '等等，这个给你。'],
      ['me', '蜂蜜？'],
      ['her', '润嗓子的。你昨晚在电话里咳了两声。'],
    ],
    umbrella: [
      ['her', '快进来！伞够大，唱二重唱都行。'],
      ['me', '雨声好像在打拍子。'],
      ['her', '嗯，它今天没有抢拍。'],
    ],
    walks: [
      [
        ['her', '走慢一点，这条路有一百二十拍。'],
        ['me', '你连路都数拍子？'],
        ['her', '心跳也是。今天……有点快。'],
        ['me', '那我们走慢一点。'],
      ],
      [
        ['her', '你听，前面那个路灯在嗡嗡响，是降B。'],
        ['me', '后面那只狗呢？'],
        ['her', '它是自由爵士。'],
      ],
    ],
  },
  {
    id: 2,
    tag: 'NPCQiShiYu',
    spineId: 'nvzhu02',
    likes: '喜欢胶卷、奶茶，和没人注意的小事。',
    place: '白天在公园的小路上',
    words: [
      '第八版的新面孔。',
      '他总在我的照片角落里，像个好心情。',
      '为了拍完这里的早晨，我不走了。',
      '最后一张胶卷，是他拍的我。',
    ],
    gifts: [2006, 2076, 1011, 2002, 1130],
    memories: [
      ['第八版', '那张照片印得很小，可是我剪下来，贴在相机盒子里面。'],
      ['骑车的小孩', '你看见了那只刚刚放开的手。那一刻我就知道，你也会看。'],
      ['没寄出的信', '去大城市的申请信，我折成了纸船，放进了河里。它漂得真直。'],
    ],
    present: 1011,
    greeting: [
      ['her', '别动！……好，拍到了。《偶遇》。'],
      ['me', '我刚才是不是闭眼了？'],
      ['her', '闭了，更像真的。'],
    ],
    giving: [
      ['her', '买一送一，送的这杯归你！'],
      ['me', '三分糖？'],
      ['her', '七分快乐。报社楼下写的。'],
    ],
    umbrella: [
      ['her', '先遮相机，再遮我，最后遮你！'],
      ['me', '那我排第三。'],
      ['her', '……好吧，第二。别淋着。'],
    ],
    walks: [
      [
        ['her', '散步时间，暂停采访。'],
        ['me', '那我可以说实话了？'],
        ['her', '说吧，我保证不写进第八版。'],
        ['me', '今天很开心。'],
        ['her', '……这句，我想登头版。'],
      ],
      [
        ['her', '你看那朵云，像不像主编？'],
        ['me', '像，也在催稿。'],
        ['her', '快走快走！'],
      ],
    ],
  },
  {
    id: 3,
    tag: 'NPCYeShuangEr',
    spineId: 'nvzhu03',
    likes: '喜欢花种、花草茶，和不着急的人。',
    place: '白天在河景公寓的楼下',
    words: ['跟花道歉的人。', '“高兴”的另一个主人。', '花店里，有他的一把椅子。', '我们一起种了一颗种子，不着急。'],
    gifts: [2075, 2011, 2073, 1029, 5026],
    memories: [
      ['明天', '你扶起那盆花的时候，手很轻。花没有告诉你，是我看见的。'],
      ['高兴', '书里没有它的名字。我在空白的地方画了一朵，写上：高兴。'],
      ['两把椅子', '花店还没开，我先买了椅子。一把旧的，一把等你坐旧。'],
    ],
    present: 2001,
    greeting: [
      ['her', '啊，你来了。花都往你那边歪。'],
      ['me', '是风吧？'],
      ['her', '今天没有风呀。'],
    ],
    giving: [
      ['her', '今天最后一朵玫瑰，有点害羞。'],
      ['me', '给我的？'],
      ['her', '它自己选的，我只是带路。'],
    ],
    umbrella: [
      ['her', '伞给你，我喜欢淋一点点雨。'],
      ['me', '会感冒的。'],
      ['her', '那……一起淋一半，遮一半。'],
    ],
    walks: [
      [
        ['her', '这条路边，我撒过种子。'],
        ['me', '开花了吗？'],
        ['her', '还没有。可是每次和你走过，我都觉得它们在听。'],
        ['me', '那我们多走几趟。'],
      ],
      [
        ['her', '你走路的时候，会绕开蚂蚁。'],
        ['me', '被你发现了。'],
        ['her', '我早就发现了。'],
      ],
    ],
  },
  {
    id: 4,
    tag: 'NPCJiangNan',
    spineId: 'nvzhu04',
    likes: '喜欢贝壳、烤鱼，和会一起等的人。',
    place: '白天在中游的钓台边',
    words: [
      '影子很长的新来的。',
      '我把最好的钓位，留给了他。',
      '船上有两个座位，一个是风的，一个是他的。',
      '水手结，一辈子解不开的那种。',
    ],
    gifts: [2009, 1040, 1136, 2004, 1029],
    memories: [
      ['长影子', '你把影子收起来的样子，好傻。鱼后来真的回来了。'],
      ['大龟', '全世界只有你说“我信”。那天晚上，我梦见大龟对我点头。'],
      ['两个座位', '船有一点漏水，你说没关系，可以一边划一边舀。我们笑了一路。'],
    ],
    present: 1136,
    greeting: [
      ['her', '哇！是活的你！'],
      ['me', '难道还有不是活的？'],
      ['her', '昨天梦里的那个，不会说话！'],
    ],
    giving: [
      ['her', '手伸出来！闭眼！'],
      ['me', '……是贝壳？'],
      ['her', '里面有海！我也没见过海，我们一人听一半！'],
    ],
    umbrella: [
      ['her', '下雨啦！鱼放假，我们也放假！'],
      ['me', '你怎么不打伞？'],
      ['her', '我是水里长大的！……好吧，你的伞分我一点。'],
    ],
    walks: [
      [
        ['her', '在岸上走路，比在船上晃。'],
        ['me', '那要不要扶一下？'],
        ['her', '就、就扶一下下。'],
        ['me', '好，一下下。'],
        ['her', '……再一下下。'],
      ],
      [
        ['her', '你猜河的尽头是什么？'],
        ['me', '海。'],
        ['her', '不对！是晚饭！我饿了！'],
      ],
    ],
  },
];

const STAGES = [
  { title: '初识', range: [0, 20] as [number, number], chances: [0, 0, 0] as [number, number, number] },
  { title: '熟悉', range: [10, 50] as [number, number], chances: [0.4, 0.02, 0.05] as [number, number, number] },
  { title: '心动', range: [40, 100] as [number, number], chances: [0.5, 0.03, 0.06] as [number, number, number] },
  { title: '恋人', range: [80, 200] as [number, number], chances: [0.6, 0.04, 0.08] as [number, number, number] },
];

/** Favourability that each stage waits for, and how much a gift adds. */
export const CLOSER_AT: Record<number, number> = { 2: 15, 3: 40, 4: 80 };

export const loveNpcs: LoveNpcRow[] = sweethearts.map(({ id, spineId, likes, place }) => ({
  id,
  canLoveStage: 2,
  paintingSmall: `2d/love/photo/${spineId}`,
  paintingBig: `2d/love/photo/${spineId}`,
  likeDesc: likes,
  posName: place,
  evilEyeStrengthenEffIds: [10 + id, 20 + id],
}));

export const loveStages: LoveNpcStageRow[] = sweethearts.flatMap(({ id, words }) =>
  STAGES.map(({ title, range, chances }, index) => ({
    id: id * 10 + index + 1,
    npcId: id,
    stage: index + 1,
    title,
    titleIcon: `2d/ui/love/stage${index + 1}`,
    word: words[index],
    favorabilityRange: range,
    accidentEventRatios: chances,
  })),
);

export const loveMemories: LoveMemoryRow[] = sweethearts.flatMap(({ id, memories }) =>
  memories.map(([title, content], index) => ({ id: id * 10 + index + 1, npcId: id, title, content })),
);

/** Her dearest thing makes her jump for joy; from the second stage on. */
export function loveGifts(storyId: (name: string) => number): LoveGiftRow[] {
  return sweethearts.flatMap(({ id, tag, gifts }) =>
    [2, 3, 4].flatMap((stage) =>
      gifts.map((itemId, index) => ({
        id: id * 1000 + stage * 100 + index + 1,
        npcId: id,
        stage,
        itemId,
        nextStoryId: storyId(`${tag}.${index < 2 ? 'thanksMuch' : 'thanksSome'}`),
        favorabilityValue: 10 - index * 2,
        bHappy: index < 2,
      })),
    ),
  );
}

const sentence = (id: number, tag: string, [speaker, content]: Spoken): SentenceRow => ({
  id,
  npcTag: speaker === 'her' ? tag : 'role',
  content,
  duration: Math.max(2.5, content.length * 0.22),
});

export const accidentSentences: AccidentSentenceRow[] = [];
export const accidentConversations: AccidentConversationRow[] = [];
export const followSentences: SentenceRow[] = [];
export const followConversations: FollowConversationRow[] = [];

for (const { id, tag, greeting, giving, umbrella, walks, present } of sweethearts) {
  [greeting, giving, umbrella].forEach((lines, index) => {
    const kind = (index + 1) as 1 | 2 | 3;
    const sentenceIds = lines.map((line, at) => {
      const row = sentence(id * 1000 + kind * 100 + at + 1, tag, line);
      // the gift comes with her last words, the umbrella with her first
      const gives = kind === 2 && at === lines.length - 1;
      const shields = kind === 3 && at === 0;
      accidentSentences.push({
        ...row,
        effName: gives ? '女生送礼' : shields ? '女生增益' : at === 0 ? '女生动作' : '',
        effContent: gives ? [present, 1] : shields ? [4] : at === 0 ? ['happy'] : [],
      });
      return row.id;
    });
    accidentConversations.push({ id: id * 10 + kind, npcId: id, condition: '', accidentEventType: kind, sentenceIds });
  });
  walks.forEach((lines, walk) => {
    const sentenceIds = lines.map((line, at) => {
      const row = sentence(id * 1000 + walk * 100 + at + 1, tag, line);
      followSentences.push(row);
      return row.id;
    });
    followConversations.push({ id: id * 10 + walk + 1, npcId: id, condition: '', sentenceIds });
  });
}
