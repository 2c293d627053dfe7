/*
 * Brings the player to the door of 302 twice, first with soy milk in a milk cup and at the end
 * with a bowl of noodles. Neither chain has a trigger here: the first is asked for on the phone,
 * and the second is named by the last step of the laoQi chapter. Steps open stories by key, and
 * choices in them use actions that hand over an item, introduce the man, recall a memory or decide
 * which answers are offered.
 */
import { introduces, recalls } from '../../talks/effects';
import { act, answer, ask, chat, from, giving, onlyIf, say, tell } from '../../talks/Talk';
import { bringing, type Chapter, MAIN_LINE, SIDE_LINE, talkTo } from '../Chain';
import { UNLOVED } from '../love';
import { DARK } from '../nightfall';

/**
 * One item id serves both sides of the milk errand: pour gives it away, and bringing sends the
 * player to NPCJiangJiang for it. If the two differed, the player would fetch one thing and be
 * asked for another. Pouring also sets the mark 'given', which the step names in until; the 还没买
 * answer sets no mark, so that visit leaves the errand open for another try.
 */
const SOY_MILK = 1002;
/**
 * Step ids follow from the chain id and the place in the array: 1521 is the noodles, then 1522,
 * 1523 and 1524. The nextId fields send the player 1521, 1523, 1522, 1524, so the pot comes before
 * the scallion although it stands after it. Inserting or moving a step would shift these numbers
 * and the places that saved games remember. Being consts, they must also stay above the chapter,
 * which reads them while it is being built.
 */
const [SCALLION, POT, UPSTAIRS] = [1522, 1523, 1524];
/** without his dark glasses */
const BAREFACED = '有财';

/** the second pair of chopsticks: whoever gets it comes upstairs first, and speaks then */
const sharedWith = (by: number, name: string, memory: string, happens: string, says: string) =>
  act(`给${name}留一双`, `一双给您，一双给${name}留着。`, memory, { by, tell: happens }, { by, say: says });

/**
 * The number in each NPCSTAGE condition is also the speaker number passed to sharedWith, so 1
 * stands for 晚晴 in both. Several of the four can hold at once, and then the player chooses. No
 * answer about the chopsticks is unconditional, so UNLOVED has to hold whenever none of the four
 * does. In ending, 门铃 speaks until the door opens, and BAREFACED takes over once the glasses are
 * off. The two last branches never rejoin, so each must close with the memory action itself.
 */
export const qianYoucai: Chapter = {
  actions: {
    pour: giving(SOY_MILK),
    card: { does: introduces('钱有财') },
    memory: { does: recalls(4) },
    withWanqing: onlyIf('NPCSTAGE(1)>=4'),
    withZhixia: onlyIf('NPCSTAGE(2)>=4'),
    withQinghe: onlyIf('NPCSTAGE(3)>=4'),
    withXiaoyu: onlyIf('NPCSTAGE(4)>=4'),
    alone: onlyIf(UNLOVED),
  },
  stories: {
    // nobody is at home
    doorbell: from(
      '门铃',
      tell('你按了一下。里面的拖鞋停在半路，一只前，一只后。'),
      say('“我不在。”'),
      chat(
        '“……你吃饭没有？我替不在的人问的。”',
        answer('您吃了吗？', '那不在的人吃了吗？', say('“他喝热牛奶。罗大姐那儿卖的，三块。”')),
        answer('那谁在说话？', '那现在是谁在说话？', say('“隔音不好。是隔壁不在。”')),
      ),
      tell('门口摆着一只空的牛奶杯，杯口朝上，摆得很正。'),
    ),
    milk: from(
      '门铃',
      ask(
        '“放着。倒的时候，别让人闻见。”',
        act('倒上豆浆', '（把豆浆倒进牛奶杯。它一下子威风了。）', 'pour', {
          tell: '门开了一条缝，杯子自己进去了。一会儿，杯子空着出来，压着一张字条：“还行。”',
          mark: 'given',
        }),
        answer('还没买', '我还没买。', say('“又没人等着喝！……罗大姐那儿，卖完就没了。”')),
      ),
    ),

    // a bowl of noodles
    noodles: from(
      7,
      ask(
        '面！煮给几个人的！',
        answer('一个饿的人', '一个饿了三十八年的人。', say('那得这么大一把！他从一年级就这么饿！')),
        answer('他爱点大碗', '一个爱点大碗的人。', say('他还借过我半块橡皮！也是挑大的那半！')),
      ),
    ),
    scallion: from(
      12,
      tell('他从卖鱼的围裙里抽出一根葱，双手比了比。这一次，两只手一动没动。'),
      ask(
        '就这么长！一点没多说！',
        answer('算我欠您的', '算我欠您一根葱。', say('欠着！你敢还，我跟你急！')),
        answer('您没打折', '您今天没打八折。', say('给他吃的，不打折！')),
      ),
    ),
    pot: from(
      17,
      say('借锅？锅里有人。'),
      tell('他请汤里的排骨先出来坐一会儿。舀到最后一勺，露出了一块很亮的铁。'),
      chat(
        '见了底，别说出去。',
        answer('我没看见', '我什么也没看见。', say('看见也不要紧。它没见过你，让它也看看。')),
        answer('原来有底', '原来它有底。', say('有。一直有人往里添，就轮不到它。')),
      ),
      say('葱，海哥那儿有。顺路，一直走就是三楼。'),
    ),
    // fifty days of calls, and now a door
    ending: [
      {
        by: '门铃',
        tell: '门牌：302，请大声。你端着面，两只手都没空。',
        ...ask('“我不在。”', answer('那它要坨了', '那它要坨了。')),
      },
      {
        by: '门铃',
        ...tell('拖鞋走过来，停了一会儿。门开了。', { answers: [act('把面举高', '（把面举高了一点。）', 'card')] }),
      },
      ask('……你比电话里高。', answer('您比电话里矮', '您比电话里矮。')),
      ask('十八块，是吧。那晚。', answer('您还记得？', '您还记得？')),
      ask('我这辈子头一笔，是别人让我欠的。', answer('您还点了大碗', '您那天连十八块都没有，还点了大碗。')),
      say('……饿。'),
      chat(
        '筷子呢？',
        sharedWith(1, '晚晴', 'withWanqing', '晚晴不知什么时候也上了楼，坐在台阶上打拍子。', '他吸面是降 B。'),
        sharedWith(2, '知夏', 'withZhixia', '知夏站在楼梯口，相机挂着，没有举。', '这张不登报。'),
        sharedWith(3, '青禾', 'withQinghe', '青禾也上来了，脚步很轻，怕踩着香味。', '葱放得正好。'),
        sharedWith(4, '小渔', 'withXiaoyu', '小渔是闻着味道跑上来的，鞋还在二楼。', '还有吗？！'),
        act('在您手里', '在您手里。……您拿了两双。', 'alone', say('多拿的。不是给你拿的。……坐。')),
      ),
      tell('他吃了一口。', { by: 5 }),
      say('咸了。'),
      { by: BAREFACED, tell: '他又吃了一口，摘下墨镜擦了擦。' },
      ...from(
        BAREFACED,
        ask(
          '不怪面。',
          answer(
            '先欠着',
            '这碗，先欠着。',
            say('那我明天还。碗我洗，也明天还。'),
            tell('他写：欠面一碗。蓝本子又翻开了新的一页。'),
            ask('不早了。……回去睡，被子盖好。', act('明天见', '明天见。', 'memory')),
          ),
          answer(
            '两清了',
            '十八块，两清了。',
            tell('他洗了碗，说了再见。你走到楼梯口，身后的门又开了。'),
            ask('……明天早上，你缺不缺人洗碗？', answer('缺', '缺。')),
            ask('那我早点来。……回去睡，被子盖好。', act('明天见', '明天见。', 'memory')),
          ),
        ),
      ),
    ],
  },
  chains: [
    {
      // he asks for it on the phone
      id: 1511,
      line: SIDE_LINE,
      steps: [
        {
          title: '请大声',
          shortDesc: '按一下302的门铃',
          desc: '钱老板说，302 没有人。他说了两遍，还说了没有人几点起床。',
          ...talkTo('BuildingRiverApartment', '302，有人吗？', 'doorbell'),
        },
        {
          title: '热牛奶',
          shortDesc: '给302倒杯豆浆',
          desc: '罗大姐卖的豆浆，三块。装进牛奶杯，就没有人知道它是豆浆，除了全城。',
          ...talkTo('BuildingRiverApartment', '您的“牛奶”', 'milk'),
          ...bringing(SOY_MILK, 'NPCJiangJiang'),
          until: 'given',
          rewardItems: [[2, 300]],
        },
      ],
    },
    {
      id: 1521,
      line: MAIN_LINE,
      steps: [
        {
          title: '一碗面',
          shortDesc: '向罗大姐要把面',
          desc: '全城下了船，都站在锅边。有个人问过你十一次“吃了吗”，没有人问过他。',
          ...talkTo('NPCJiangJiang', '来一把面', 'noodles'),
          // the pot is at hand, and the scallion on the way; saved games know the steps by their places
          nextId: POT,
        },
        {
          title: '一根葱',
          shortDesc: '向海哥借根葱',
          desc: '罗大姐的葱卖完了。全城只剩一根，在去三楼的路上，在卖鱼的人手里。',
          ...talkTo('NPCHeiMao', '借根葱', 'scallion'),
          nextId: UPSTAIRS,
        },
        {
          title: '见底',
          shortDesc: '向七叔借口锅',
          desc: '煮过全城的锅，只有一口。借之前，先问问里面有没有人。',
          ...talkTo('NPCQiGai', '借您的锅', 'pot'),
          nextId: SCALLION,
        },
        {
          title: '上三楼',
          shortDesc: '端面去敲302',
          desc: '从二楼到三楼，隔着十六级台阶。天黑了再去，他白天不在，晚上也不在。',
          condition: `hr>=${DARK}`,
          wait: [
            '坐在门口等天黑',
            '等到天快黑，你才把面煮上，端到台阶上替它挡风。楼道的灯亮了，三楼的没亮，三楼的在听。',
            '天黑了',
          ],
          tip: '等天黑了再去',
          ...talkTo('BuildingRiverApartment', '面好了！', 'ending'),
        },
      ],
    },
  ],
};
