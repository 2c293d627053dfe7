/*
 * Lays out two errands at an auction house as data: the stories hold what is spoken, the chains
 * hold the steps that lead to it. A step reaches a story by its key, as begin for the opening talk
 * or as the last argument of talkTo, so a renamed key must change in both places. One chain goes
 * from thirdCall through a counted quarrel to onlyOnce, the other from nineTimes through tenthTime
 * and lastSeat to a chat message. Both start at NPCManagerWang, and each trigger looks at the
 * other chain, so neither is offered while the other is under way.
 */
import { act, answer, chat, onlyIf, say, tell } from '../../talks/Talk';
import { type Chapter, count, offeredBy, SIDE_LINE, talkTo } from '../Chain';

/** one thing after the other: who has lost their voice can't call out a box */
const NOT_HALFWAY = (first: number, last: number) => `[PLOTMAINSTATE(${first})<2||PLOTMAINSTATE(${last})==4]`;

/**
 * NOT_HALFWAY takes the first and last step of the other chain, 2021 and 2023 or 2011 and 2012, so
 * a step added at the end of a chain changes the second number. With 2011 at 2 and 2012 at 0 both
 * halves fail and the box isn't offered; with 2012 at 4 that part holds again. The box also needs
 * ISHAVESOMEBODYWECHAT(2)==1, since its last step waits for a chat with param '2'. In lastSeat the
 * question tied to 'unknown' needs PLOTMAINSTATE(2721) below 4; the answer beside it has no
 * condition, so one is left either way.
 */
export const shenMan: Chapter = {
  actions: {
    unknown: onlyIf('PLOTMAINSTATE(2721)<4'),
  },
  stories: {
    // nobody has ever lasted until the third call
    thirdCall: [
      say('跟我吵架的人，吵到第二声就认输了。'),
      tell('她拉开抽屉。里面很空，可是关上的时候，有点挤。'),
      chat(
        '三年，攒了一抽屉的“第三声”，没地方喊。',
        answer('喊给我听', '那您喊给我听。', say('不许让。让一次，我走；让两次，你走。')),
        answer('我也怕您', '我也怕您。', say('怕一次，可以。怕两次……第三次你就不怕了。')),
      ),
    ],
    onlyOnce: [
      tell('她张了张嘴，没有声音。三年的第三声，刚才一口气喊完了。'),
      tell('她举起一块竞价牌，背面写着：“痛快。”又举起一块：“喝了温医生的薄荷。还是痛快。”', {
        goesOn: true,
        answers: [
          answer('我也哑了', '（借了块牌子，写：我也哑了。）', tell('她回了一块：“成交。”屋里安安静静，吵得很。')),
          answer('那今晚的场？', '那今晚的拍卖怎么办？', tell('她举起锤子，又指指自己的眉毛：挑一下，两下，三下。')),
        ],
      }),
      tell('她把一顶白礼帽扣在你头上，咬碎最后一颗薄荷糖。“咔”，嗓子回来了。'),
      say('谢谢。……这句，只喊一次。'),
    ],

    // a box that has given up
    nineTimes: [
      tell('墙角有只木箱，脸朝着墙。'),
      say('流拍九回了。它自己都不举手了。'),
      chat(
        '别的箱子一晃就响，它不响。没人要一次，没人要两次……',
        answer('第三声别喊', '第三声别喊。', say('从来没喊过。喊了，它就听见了。')),
        answer('我要它', '那我要它。', say('别可怜它。它耳朵尖，听得出来。')),
      ),
      say('今天它再上一回。你来坐着，举不举手都行。它是怕冷场。'),
    ],
    tenthTime: [
      tell('它排在最后。前面的箱子一只一只走了，走得都很响。'),
      chat(
        '木箱一只。没有底价，也没有脾气。……一次。',
        answer('举手', '（举了手。）', say('还没到你。它怕生，先让它站一会儿。')),
        answer('坐着不动', '（坐着没动。）', say('对，就这样。它在数还剩几个人。')),
      ),
      tell('没有人举牌。也没有人起身。'),
      say('两次。'),
    ],
    lastSeat: [
      tell('散场了。锤子停在半空，没有落。她把箱子抱下台，放在你腿上。'),
      say('第十回。按规矩，归坐到最后的那位。'),
      tell('箱子是空的。箱底垫着一张旧照片：河，船，一个捂着肚子的小孩。'),
      chat(
        '疼成这样，他还在笑。',
        answer('他笑什么？', '他在笑什么？', say('照片没有声音。我贴着耳朵听过，两次。')),
        act('是谁家的？', '是谁家的小孩？', 'unknown', say('我举着问了一圈。满屋子人，忽然都爱看天花板。')),
      ),
      say('我还过一张全家福，找了三年。这张……你拍给知夏看看，她找人快。'),
    ],
  },
  chains: [
    {
      id: 2011,
      line: SIDE_LINE,
      trigger: offeredBy('NPCManagerWang', `day>=15&&PLOTMAINSTATE(501)==4&&${NOT_HALFWAY(2021, 2023)}`),
      steps: [
        {
          title: '落槌女王',
          shortDesc: '吵赢沈曼',
          desc: '她等第三声等了三年。你只要一直不认输，剩下的她自己会喊。',
          firstTaskReceiveTip: '<color=#ffdf9a>沈曼</color>跟一只抽屉说：再忍忍',
          firstReceiveTitle: '抽屉里是什么？',
          begin: 'thirdCall',
          task: count('MSG_FINISH_QUARREL', 1, '2_1'),
          receiveTaskPathPointId: 'NPCManagerWang',
        },
        {
          title: '只喊一次',
          shortDesc: '听沈曼说句话',
          desc: '拍卖行忽然很静。路过的人都进来看，以为安静也在拍。',
          ...talkTo('NPCManagerWang', '您怎么不说话', 'onlyOnce'),
          rewardItems: [[9023, 1]],
        },
      ],
    },
    {
      id: 2021,
      line: SIDE_LINE,
      trigger: offeredBy(
        'NPCManagerWang',
        `day>=23&&mainTaskProgress>20&&ISHAVESOMEBODYWECHAT(2)==1&&${NOT_HALFWAY(2011, 2012)}`,
      ),
      steps: [
        {
          title: '没人要的箱子',
          shortDesc: '陪它上场',
          desc: '它排在最后一个出场。沈曼给它擦了脸，把脸转了过来。',
          firstTaskReceiveTip: '<color=#ffdf9a>沈曼</color>在给一只箱子打气',
          firstReceiveTitle: '它怎么了？',
          begin: 'nineTimes',
          ...talkTo('NPCManagerWang', '轮到它了', 'tenthTime'),
        },
        {
          title: '坐到最后',
          shortDesc: '去找沈曼',
          desc: '人走光了，椅子还热着。台上剩一个人，一只箱子，谁也没先开口。',
          ...talkTo('NPCManagerWang', '它呢？', 'lastSeat'),
          rewardItems: [[7004, 1]],
        },
        {
          title: '捂着肚子的小孩',
          shortDesc: '看许知夏的消息',
          desc: '照片发过去了。那边“正在输入”了很久，像在找一副老花镜。',
          task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 202306, param: '2' },
          rewardItems: [[2, 300]],
        },
      ],
    },
  ],
};
