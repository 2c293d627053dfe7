/*
 * Puts two chains of tasks about a courier and the door of flat 302 together with the talks they
 * need. A step made by `talkTo` names a person or place, the player's opening line and a story;
 * that name has to be a key under `stories`. An answer made by `act` names in the same way an
 * entry under `actions`. So a step leads to a story, and a story to an action, by plain strings
 * that must be changed on both sides at once.
 */
import { act, answer, ask, chat, from, onlyIf, say, tell } from '../../talks/Talk';
import { type Chapter, count, offeredAtOnce, SIDE_LINE, talkTo } from '../Chain';
import { NOBODY_AT_302 } from '../secrets';

/**
 * The ids count on from the first step: 3011 to 3013, then 3021 to 3024, so the first chain can
 * grow to ten steps before it runs into the second. Only the first has a trigger, a card between 8
 * and 20 o'clock once BASESTATE(1207) has reached 3. The talk steps get their task from `talkTo`;
 * the ride and the quarrel have no story and count reports instead, 2 rides and 1 quarrel with the
 * param '3_1'. The action `unknown` ties its answer to the condition NOBODY_AT_302.
 */
export const aFei: Chapter = {
  actions: {
    unknown: onlyIf(NOBODY_AT_302),
  },
  stories: {
    // a box that nobody takes in
    leaveIt: from(
      '门铃',
      tell('你按了一下。里面的人屏住了呼吸，水壶没有屏住。'),
      say('“……放着。”'),
      chat(
        '“不是我的。地址写我的，是怕丢。你看背面。”',
        answer('您开门看看？', '您不开门看看？', say('“不开。门一开，暖气要钱。”')),
        act('您声音好熟', '您的声音有点熟。', 'unknown', say('“我感冒。”')),
      ),
      tell('水壶又响了，响得很是时候。'),
    ),
    mint: from(
      21,
      tell('箱子一开，一股凉气。薄荷糖，一层一层，码得像一排好牙。'),
      say('我没订过。不过昨晚，糖罐正好见了底。'),
      ask(
        '签收人写谁呢？',
        answer('写您', '写您的名字。', say('我写“嗓子”。谁嗓子疼，谁来谢。')),
        answer('写“风”', '就写“风”。', say('风上个月也签过一回，字挺圆，手有点抖。')),
      ),
    ),
    belts: from(
      13,
      say('护腰？谁订的！我没批！'),
      tell('他拿一条在腰上比了比，四下看看，扣上了。'),
      ask(
        '……原来后墙上有扇窗。站直了，就看见了。',
        answer('合适吗？', '合适吗？', say('紧！正好！让他们先戴，就说我不爱戴！')),
        answer('猜猜谁送的', '你猜是谁送的？', say('前天有人来电话，问我们谁的腰最疼。我说打错了！')),
      ),
    ),

    // five stars
    fiveStars: from(
      '门铃',
      tell('门开了一条缝，递出来一张糖纸。糖纸上排着五颗薄荷糖。'),
      say('“五星。”'),
      ask(
        '“他今天念门牌，念得全楼都听见。影响我休息。”',
        answer('那扣一颗？', '那扣一颗？', say('“……你敢。”')),
        answer('他念对了吗？', '他念对了吗？', say('“三，零，二。三个字，一个没错。”')),
      ),
    ),
    dictation: from(
      15,
      tell('卷子上是全城的街名，一笔一画，像刚学会走路，走得很直。'),
      say('一晚上教一条街。下雪那天我说停课，他把雪扫了，说：老师，没有雪了。'),
      chat(
        '满分。你就跟他说及格。说满分他要哭，骑车危险。',
        answer('我说满分', '我就要说满分。', say('那你先让他把车停好。两个轮子都停好。')),
        answer('他听见了', '他听见了，在街角呢。', tell('街角响了三声车铃。停了一下，又响三声。')),
      ),
      say('这辆小电驴是他留给你的。他说字认全了，不用赶路了。'),
    ),
  },
  chains: [
    {
      id: 3011,
      line: SIDE_LINE,
      // he has complained about it on the phone
      trigger: offeredAtOnce('BASESTATE(1207)>=3&&hr>=8&&hr<20'),
      steps: [
        {
          title: '302 的包裹',
          shortDesc: '替阿飞敲302',
          desc: '阿飞按了三下，302 只说“放着”。单子淋湿了，剩两个字：轻放。请你去放得轻一点。',
          firstReceiveTitle: '我去敲敲看',
          ...talkTo('BuildingRiverApartment', '302，您的快递', 'leaveIt'),
          rewardItems: [[2, 50]],
        },
        {
          title: '背面第一行',
          shortDesc: '送糖去诊所',
          desc: '背面不是字，是画。第一行是个十字，阿飞念成“十”，在十号门口等了一天。',
          ...talkTo('NPCDoctorQi', '签收一下这箱', 'mint'),
        },
        {
          title: '背面第二行',
          shortDesc: '送护腰去仓库',
          desc: '糖下面还有一层，软的。第二行画着一个弯腰的人，画的人好像也跟着疼。',
          ...talkTo('NPCTingGongZi', '这层是你们的', 'belts'),
          rewardItems: [
            [121, 1],
            [2, 100],
          ],
        },
      ],
    },
    {
      id: 3021,
      line: SIDE_LINE,
      steps: [
        {
          title: '一个字也不问',
          shortDesc: '坐车护送 %c/%m',
          desc: '阿飞今天二十件，自己认门牌。你坐老马的车跟着，不许提示，咳嗽也算提示。',
          task: count('MSG_TAKE_RICKSHAW_COUNT', 2),
        },
        {
          title: '二十比零',
          shortDesc: '去酒馆门口斗嘴',
          desc: '二十件全对。他在阿树那儿等你，说今天嘴也很准，想试试。',
          task: count('MSG_FINISH_QUARREL', 1, '3_1'),
          receiveTaskPathPointId: 'NPCMaoBuBa',
        },
        {
          title: '最难开的门',
          shortDesc: '请302打个分',
          desc: '一天要有一位客人打分才作数。阿飞想要最难的那位。他自己躲在一楼。',
          ...talkTo('BuildingRiverApartment', '302，请打个分', 'fiveStars'),
        },
        {
          title: '听写',
          shortDesc: '替他拿卷子',
          desc: '梅老师的听写也批完了。他不敢去，说送了三年别人的信，头一回怕收到自己的。',
          ...talkTo('ChangGe', '阿飞考了几分？', 'dictation'),
          rewardItems: [
            [144, 1],
            [2, 300],
          ],
        },
      ],
    },
  ],
};
