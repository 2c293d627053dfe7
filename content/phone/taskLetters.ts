import type { PersonName } from '../cast';
import { type Letter, me, pick, slowly } from './Letter';

/** Conversations that tasks wait for, or that begin tasks: by the person who writes. */
export const taskLetters: Partial<Record<PersonName, Letter[]>> = {
  苏晚晴: [
    {
      id: 252100,
      during: 2521,
      atOnce: true,
      lines: [
        '梅老师让你来的？',
        '她是不是说，她一来我就站直。',
        pick(
          me(2, '她怪粉笔', '她说是粉笔的质量问题。', '今天第五根了。'),
          me(3, '你现在站着吗', '你现在是不是站着？', '……坐下了。你怎么知道的。'),
        ),
        '后半首是奶奶唱的，我录了一段。',
        slowly('（语音，五十二秒。有锅铲，有河，有人在唱。）'),
        '最后一句没录上，水开了。奶奶说，留着下回唱。',
      ],
    },
  ],
  许知夏: [
    {
      id: 202300,
      when: 'PLOTMAINSTATE(2023)==2',
      lines: [
        '收到。你的拇指占了三分之一版。',
        '标题我想好了：《男孩肚子疼，照常营业》。',
        pick(
          me(2, '要登吗？', '要登吗？', '……不登。先不登。'),
          me(3, '拇指署名吗', '拇指署名吗？', '署。摄影：拇指。'),
        ),
        '照片背面是不是有铅笔字？',
        slowly('我对着灯看了半天。水泡过，只剩两个字：“别怕”。'),
        '字写得很大。像写给一个离得很远的人。',
      ],
    },
  ],
  江小渔: [
    {
      id: 191200,
      when: 'PLOTMAINSTATE(1912)==2',
      lines: [
        '你在钓左脚？！',
        '它不在水里！它在我家吃早饭！',
        pick(
          me(3, '怎么上来的', '它怎么上来的？', '咬钩！天天咬！放回去又来！'),
          me(2, '有人在等它', '有人在等它。', '我就说！它睡觉，脚尖都朝着酒馆！'),
        ),
        '我爸敲了一下船板，是“吃饭”！吃完就让它走！',
        slowly('（照片：钓台的桩子上，一只鞋在晒太阳。鞋带系成了蝴蝶结。）'),
        '快来接！别拎鞋带！它怕痒！',
      ],
    },
  ],
};
