import { answer, tell } from '../../talks/Talk';
import { byTalk, type Chapter, count, SIDE_LINE } from '../Chain';

/** What small events lead to: calls of somebody who doesn't speak, and the collection of a cat. */
export const smallThings: Chapter = {
  stories: {
    wrongNumber: [
      tell('陌生号码。那头有人喝了一口热的，没说话。', {
        answers: [
          answer('喂？', '喂？', tell('“……打错了。”声音压得很低，后面有人在热什么，“叮”的一声。')),
          answer('也不说话', '……', tell('你们一起没说了半分钟。他喝完了，挂了。')),
        ],
      }),
    ],
    kettles: [
      tell('电话里没有人，只有一只水壶在响。', {
        answers: [
          answer('水开了', '您的水开了。', tell('那头手忙脚乱地关了火。然后你听见，你家的水壶也在响。')),
          answer('先听一会儿', '……', tell('它响了一会儿，你家的也响了。隔着电话，像两列火车会车。')),
        ],
      }),
    ],
    collection: [
      tell('滑梯底下，二十九只袜子排成一排。全是左脚。煤球躺在中间，很富有。'),
      {
        tell: '它推过来一条小鱼干，看着你。',
        answers: [
          answer('我什么也没见', '我什么也没看见。', tell('它眨了眨左眼。成交。')),
          answer('右脚怎么办', '那右脚怎么办？', tell('它看了看自己的脚。四只，一只也没穿。')),
        ],
      },
    ],
  },
  chains: [
    {
      id: 1231,
      line: SIDE_LINE,
      steps: [
        {
          title: '跟着左脚',
          shortDesc: '废纸团 %c/%m',
          desc: '煤球叼着一只左脚的袜子，一路碰掉纸团。它不怕你跟，它怕你跟丢。',
          task: count('MSG_TAKE_APPOINT_GARBAGE', 3, '102'),
        },
        {
          title: '二十九只',
          shortDesc: '看看滑梯底下',
          desc: '纸团到滑梯就没有了。滑梯底下有人在打呼噜，声音不大，有胡子。',
          task: byTalk,
          executeTaskNpcTag: 'CaoChangJiaoHu1',
          executeTitle: '往滑梯底下看',
          doing: 'collection',
          receiveTaskPathPointId: 'CaoChangJiaoHu1',
          rewardItems: [[1132, 1]],
        },
      ],
    },
  ],
};
