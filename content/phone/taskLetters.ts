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
};
