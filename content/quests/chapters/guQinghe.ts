/*
 * Tells two chains about a woman with an empty flowerpot, both turning on a bag of seeds the
 * player has to bring. The seeds change hands inside a talk: the answer that hands them over runs
 * an action and carries a `mark`, and the step names that mark in `until`. The other answer leads
 * to a line without the mark, so the talk can be held without the step being over. Neither chain
 * has a trigger, so index.ts writes no trigger row for them and they have to be begun by other
 * means.
 */
import { keeping } from '../../talks/companion';
import { act, answer, ask, giving, say, tell } from '../../talks/Talk';
import { bringing, type Chapter, LOVE_LINE, talkTo, walkingWith } from '../Chain';

/**
 * Used both by the action that gives the seeds away and by the step that asks the player to bring
 * them. Keep one constant for both, or the step could ask for one item and the talk take another.
 * She sells these herself for fifteen, as the second answer in `emptyPot` says, so `bringing`
 * points at her.
 */
const FLOWER_SEEDS = 1134;
/**
 * These are the ten-yuan seeds of the second chain. They come from the supermarket, which is why
 * `bringing` points at the building here and not at a person.
 */
const CHEAP_SEEDS = 2073;

/**
 * The marks `given` and `planted` are looked up in index.ts in the same way as names of stories,
 * under the tag of this chapter, so a mark and its `until` must be spelled alike. `mark` is added
 * to the object that `say` returns, which puts it on the line spoken after the seeds are handed
 * over. In `twice` both answers earn the same 5 likes, so there is no wrong choice at the end.
 */
export const guQinghe: Chapter = {
  actions: {
    flowerSeeds: giving(FLOWER_SEEDS),
    cheapSeeds: giving(CHEAP_SEEDS),
  },
  stories: {
    emptyPot: [
      tell('墙角有只盆，空了两年。她天天给它浇水，怕它忘了水是什么。'),
      ask(
        '先别告诉我是什么花。',
        act('把种子给它', '给。袋子上只写了两个字：等待。', 'flowerSeeds', {
          ...say('够了。它以前那家店，招牌上也只有两个字。'),
          mark: 'given',
        }),
        answer('还没买', '还没买到。', say('我这儿就有，十五块。……卖给你，再收你的，我会脸红。')),
      ),
    ],
    watered: [
      say('车票买了吗？早班车，六点二十。要不要我叫你？'),
      ask(
        '机会跟花期一样。我说第四遍了，越说越顺。',
        act('买了这个', '没买票。买了这个，十块钱一袋。', 'cheapSeeds', {
          ...say('……这是种子。种下去，人就走不开了。你知道吗？'),
          mark: 'planted',
        }),
        answer('再想想', '我再想想。', say('想吧。别空着手想。罗大姐那儿有十块钱一袋的明天。')),
      ),
    ],
    twice: [
      tell('你绕回去埋种子，怕她忘了。土是松的，里面已经有一颗，还盖了片叶子。'),
      say('是我埋的。我怕你忘了。'),
      say('一转身，又深了一截。我就想，不用叫你赶车了。'),
      ...keeping(
        7,
        [
          ask(
            '……别走。这句我练得最少。',
            answer('说得很好', '说得很好，一个字也没多。', say('那我不练了。一次就够用。', { likes: 5 })),
            answer('再练一遍', '再练一遍？', say('别走。……你笑什么，花都在学。', { likes: 5 })),
          ),
        ],
        'NPCYeShuangEr',
      ),
    ],
  },
  chains: [
    {
      // two shops, one street
      id: 1311,
      line: LOVE_LINE,
      steps: [
        {
          title: '空了两年的盆',
          shortDesc: '给青禾一包花种',
          desc: '关店那天，她把花都送了，只留下一只空盆。它说不急，它说了两年了。',
          ...talkTo('NPCYeShuangEr', '花种带来了', 'emptyPot'),
          ...bringing(FLOWER_SEEDS, 'NPCYeShuangEr'),
          until: 'given',
        },
        {
          title: '绕远路',
          shortDesc: '和青禾走一走',
          desc: '种子要安静一会儿，你们出去走走。她总是绕开卖面的那条街，又总是回头闻一闻。',
          ...walkingWith('顾青禾'),
        },
        {
          title: '隔一条街',
          shortDesc: '看青禾的消息',
          desc: '她回家翻了一晚上相册，翻到一张花店的旧招牌。角落里，有什么在冒热气。',
          task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 131307, param: '3' },
          rewardItems: [[5010, 1]],
        },
      ],
    },
    {
      // somebody practises saying goodbye
      id: 1321,
      line: LOVE_LINE,
      steps: [
        {
          title: '浇多了',
          shortDesc: '带一袋种子去',
          desc: '青禾劝你回大城市，一天三遍。花盆底下都是水。罗大姐那儿，明天十块一袋。',
          ...talkTo('NPCYeShuangEr', '别劝了，你看', 'watered'),
          ...bringing(CHEAP_SEEDS, 'BuildingSupermarket'),
          until: 'planted',
        },
        {
          title: '埋了两次',
          shortDesc: '去看看那颗种子',
          desc: '说好一起种，谁也没说几点。你想趁她没想起来，先去看一眼。',
          ...talkTo('NPCYeShuangEr', '你也来了？', 'twice'),
        },
      ],
    },
  ],
};
