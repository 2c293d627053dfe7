import { BEFORE_THE_VOYAGE, FERRY_IS_SECRET, NOBODY_KNOWS_WHAT_TO_SAY } from '../quests/secrets';
import { type Letter, pick, slowly, talk, we } from './Letter';

/** The group that must not tell him. One member never says more than "收到" and has a bowl of soup for a face. */
export const secret: Letter[] = [
  talk(
    37,
    FERRY_IS_SECRET,
    '包阿姨：本群规矩只有一条，看群名。',
    '汤碗：收到。',
    '周大海：嗓门大的先禁言！',
    pick(
      we('收到', '收到。', '包阿姨：好，一共两个懂事的。'),
      we('哪个七叔？', '哪个七叔？', '包阿姨：你现在想的那个。别想了。'),
    ),
    '罗大姐：我小声！我在小声打字！',
  ),
  talk(
    38,
    `day>=33&&${FERRY_IS_SECRET}`,
    '周大海：缆绳找到了！',
    '周大海：从这儿到对岸那么长！',
    '陈棋王：量过？',
    '周大海：没有！',
    '汤碗：收到。',
    pick(
      we('打八折呢', '打八折呢？', '周大海：打完照样够！它有弹性！'),
      we('不够怎么办', '不够怎么办？', '韩伯：说不定，对岸会伸手。'),
    ),
    '刘工头：轻拿轻放！那是绳子！也轻！',
  ),
  {
    ...talk(
      39,
      `day>=40&&mainTaskProgress>33&&${FERRY_IS_SECRET}`,
      '汤碗：排骨别买太肥。',
      slowly('赵安：……这是谁拉进来的？', 9),
      '包阿姨：我以为是卖汤的。',
      '阿飞：我以为是表情包！',
      pick(we('我去趟仓库', '我去趟仓库。', '汤碗：带碗。'), we('七……叔好', '七……叔好。', '汤碗：收到。')),
      '包阿姨：现在改群名，还来得及吗？',
    ),
    atOnce: true,
  },
  talk(
    43,
    `day>=42&&mainTaskProgress>41&&${NOBODY_KNOWS_WHAT_TO_SAY}`,
    slowly('包阿姨：……', 6),
    slowly('刘工头：……', 6),
    slowly('罗大姐：……！', 6),
    pick(
      we('大家在吗', '大家都在吗？', '赵安：在。都在“正在输入”。'),
      we('……', '……', '石三爷：你这个点得好。圆，有水头。'),
    ),
    '汤碗：锅开着。打不出字的，过来喝。',
  ),
  talk(
    40,
    `day>=49&&PLOTMAINSTATE(2722)==4&&${BEFORE_THE_VOYAGE}`,
    '刘工头：坐船穿什么？',
    '韩伯：同问。',
    '石三爷：同问。',
    '302：同问。',
    pick(
      we('穿鞋，要脱的', '穿双好脱的鞋。', '石三爷：那我得先补袜子。'),
      we('302 也坐？', '302 也坐？', '302：……我替别人问。'),
    ),
    '汤碗：穿暖点。河上风大。',
  ),
];
