import type { StoryRow } from '../schema';
import { table } from '../schema/table';
import { talks } from '../talks';

/** Shown where a story is asked for without a number. */
const nothing: StoryRow = {
  id: 1,
  talker: '',
  iconHead: '',
  conversation: '',
  narrator: '一阵风吹过，什么也没有发生。',
  textOptions: [],
  textOptionTitles: [],
  optionEffects: [],
  optionJumpId: [],
  optionSoundIds: [],
  extraWord: '',
  continueJumpId: 0,
  overDelay: 0,
  soundId: 0,
  npcId: 0,
  addFavority: 0,
  bOver: true,
};

export default table('story_db', [nothing, ...talks.stories]);
