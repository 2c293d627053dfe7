/*
 * Puts one fallback row before the stories compiled from the talks.
 */
import type { StoryRow } from '../schema';
import { table } from '../schema/table';
import { talks } from '../talks';
import { readingTime } from '../talks/reading';

/**
 * Used for both the words and their reading time, so the delay follows when the text changes.
 */
const WIND = '一阵风吹过，什么也没有发生。';

/** Shown where a story is asked for without a number. */
const nothing: StoryRow = {
  id: 1,
  talker: '',
  iconHead: '',
  conversation: '',
  narrator: WIND,
  textOptions: [],
  textOptionTitles: [],
  optionEffects: [],
  optionJumpId: [],
  optionSoundIds: [],
  extraWord: '',
  continueJumpId: 0,
  overDelay: readingTime(WIND),
  soundId: 0,
  npcId: 0,
  addFavority: 0,
  bOver: true,
};

/**
 * Number 1 is taken by the fallback, so no compiled story may use it.
 */
export default table('story_db', [nothing, ...talks.stories]);
