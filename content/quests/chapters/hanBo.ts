/*
 * Tells two chains about the lottery seller's drawer: one where the player scratches a single
 * ticket and reports back, and one where old ferry tickets go back to those who once got off the
 * boat. The second chain opens with `bottom` at the seller's, then visits three people in turn,
 * each with a story of their own under `from`, and returns to him for `umbrella`. The tickets are
 * carried in words: no step asks for an item or takes one. Each chain pays its reward at its last
 * step, where the player is back with the seller.
 */
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, count, offeredBy, SIDE_LINE, talkTo } from '../Chain';

/**
 * The sums in the texts hang together. There are 27 tickets at 5 fen, one of them a child's at
 * half price: 26 × 5 + 2.5 = 132.5 fen, the 一块三毛二分五 named in `bottom`. The child's ticket is the
 * one for person 13, who is told in `child` to pay the missing 2.5 fen. After three deliveries 27
 * − 3 = 24 should be left, but the player counts one fewer, because the seller kept one back, and
 * `umbrella` explains whose it is. Whoever changes the number of tickets or the price has to go
 * through all these lines.
 */
export const hanBo: Chapter = {
  stories: {
    // a drawer full of maybes
    tooTidy: [
      ask(
        '整整三千个“说不定”。太整齐了，像到头了。',
        answer('那三千零一', '那就三千零一。', say('对！零一好，零一还没完。')),
        answer('三千够了', '三千够了。', say('够了？年轻人，“说不定”哪有够的。')),
      ),
    ],
    scratched: [
      chat(
        '刮出什么了？',
        answer('一张纸', '一张纸。', say('是吧。刚才它还是一座房子。')),
        answer('中了！', '中了！', say('可惜了，少了一个“说不定”。')),
      ),
      say('这张你拿着，别刮。第三千零一个，存你那儿。'),
    ],

    // those who got off
    bottom: [
      tell('抽屉最底下压着一叠旧票，颜色像泡淡了的茶。'),
      say('渡口的末班船。票卖出去了，人又下来了。二十七个。'),
      chat(
        '三十八年，没有一个来退过。',
        answer('那票钱呢？', '那票钱呢？', say('一块三毛二分五，我没敢花。那五厘，是张儿童票。')),
        answer('他们忘了吧', '他们大概忘了。', say('忘了的人，不会一见我就绕到马路对面。')),
      ),
      say('我走不开，老太婆在数我。你替我一人一张，送回去。'),
    ],
    seat: from(
      11,
      tell('石三爷举着放大镜，从正面看到背面，又从背面看回正面。'),
      say('皮相旧了，里头没裂。'),
      ask(
        '他要收多少？',
        answer('不收钱', '不收钱，是还给您的。', say('糟了。我最怕不要钱的，回回都买贵了。')),
        answer('您估个价', '您自己估个价？', say('一个靠窗的座。我坐了两分钟，够看三十八年。')),
      ),
    ),
    step: from(
      16,
      tell('陈棋王把票压在茶杯底下，茶杯又压在手底下。'),
      say('下船那一步，我下得急。一脚踩水里了。'),
      ask(
        '这辈子就这一步，没想三天。',
        answer('后悔吗？', '后悔吗？', say('鞋后悔。我不后悔。')),
        answer('落子无悔', '落子无悔。', say('那是棋。票嘛，你看，这不就悔回来了。')),
      ),
    ),
    child: from(
      13,
      say('儿童票！我的！那年我一米二！'),
      tell('他站直了，跟卷帘门上的划痕比了比，腰响了一声。'),
      ask(
        '现在我一米八！再坐，算不算逃票！',
        answer('要补两分五', '得补两分五厘。', say('补！……谁找得开那五厘？先欠着！')),
        answer('弯着腰坐', '您弯着腰坐，正好一米二。', say('嘿！这腰疼了半辈子，头一回派上用场！')),
      ),
    ),
    umbrella: [
      say('剩下的不用你跑了。刚才他们自己来领，队排到了超市，有人还插队。'),
      tell('他从柜台底下摸出一把检票钳，对着空气剪了一下。咔。'),
      say('剪了三十八年空气，手没生。钳子放船上去，往后只剪真票。'),
      ask(
        '就剩这一张，我没让你送。那晚下船的人里，有个姑娘没带伞。',
        answer('您借她了？', '您把伞借给她了？', say('借了。她到现在也没还。今早还拿它赶我起床。')),
        answer('她是谁？', '那姑娘是谁？', say('嘘。她在里屋，数我说了几句话。')),
      ),
    ],
  },
  chains: [
    {
      id: 1811,
      line: SIDE_LINE,
      trigger: offeredBy('NPCZhaoDeYi', 'day>=7'),
      steps: [
        {
          title: '第三千零一个',
          shortDesc: '刮彩票 %c/%m',
          desc: '韩伯的三千张票，一张没刮。你先去刮一张，好知道他在忍什么。',
          firstTaskReceiveTip: '<color=#ffdf9a>韩伯</color>对着抽屉叹了口气',
          firstReceiveTitle: '抽屉怎么了？',
          begin: 'tooTidy',
          task: count('MSG_PLAY_LOTTERY', 1),
          receiveTaskPathPointId: 'NPCZhaoDeYi',
        },
        {
          title: '它刚才还是房子',
          shortDesc: '回去告诉韩伯',
          desc: '票刮开了，没法再合上。走慢一点，让韩伯多猜一会儿，这段路算他的。',
          ...talkTo('NPCZhaoDeYi', '我刮开了', 'scratched'),
          rewardItems: [
            [5018, 1],
            [2, 80],
          ],
        },
      ],
    },
    {
      id: 1821,
      line: SIDE_LINE,
      trigger: offeredBy('NPCZhaoDeYi', 'day>=36&&mainTaskProgress>33'),
      steps: [
        {
          title: '二十七张',
          shortDesc: '给石三爷送旧票',
          desc: '票面五分，保管费三十八年。韩伯算过一次，算到一半，去给老伴倒水了。',
          firstTaskReceiveTip: '<color=#ffdf9a>韩伯</color>把抽屉整个抽了出来，伸手去摸最里面',
          firstReceiveTitle: '底下还有票？',
          begin: 'bottom',
          ...talkTo('NPCMrSan', '有您一张票', 'seat'),
        },
        {
          title: '急了一步',
          shortDesc: '给陈棋王送旧票',
          desc: '这张票边上有个鞋印，水的。干了三十八年，形状还很着急。',
          ...talkTo('NPCJiaYiFang', '您落下一张票', 'step'),
        },
        {
          title: '一米二',
          shortDesc: '给刘工头送旧票',
          desc: '票上盖着“儿童”两个字。敲门之前，先想好怎么忍住不笑。',
          ...talkTo('NPCTingGongZi', '小朋友，查票', 'child'),
        },
        {
          title: '最后一张不用送',
          shortDesc: '回彩票站交差',
          desc: '二十七减三，剩下的你数过两遍，都少一张。韩伯说，没少，那张有人保管着他。',
          ...talkTo('NPCZhaoDeYi', '都送到了', 'umbrella'),
          rewardItems: [
            [9701, 1],
            [2, 400],
          ],
        },
      ],
    },
  ],
};
