/*
 * Describes how the data tables hang together in three lists: columns that hold ids of rows in
 * other tables, columns that name assets of some kind, and columns that hold conditions. The calls
 * to `names` and `holds` run once, while the module loads, and push into one shared array that is
 * exported as `REFERENCES`. Each entry brings a `pick` that turns a row into the ids to look up,
 * so a reader of the list need not know how a column is laid out. Nothing is looked up here.
 */
import type { TableName, Tables } from '../../../../content/schema';
import type { AssetKind } from './ConfigCheck';

/** Which columns name rows of other tables, assets and conditions. */

type Value = string | number | undefined;
/**
 * Gets the ids out of one row. They may be numbers, text or undefined, so whoever looks them up
 * has to cope with all three.
 */
type Pick<Row> = (row: Row) => readonly Value[];

/**
 * One column of `table` whose ids belong to `target`. A column that is matched against several
 * tables has an entry for each of them, as `rareItemWeight` has three.
 */
export interface Reference {
  table: TableName;
  column: string;
  target: TableName;
  /**
   * `any`, because entries with different row types share one array. `names` and `holds` still
   * check the column against its table before that type is lost.
   */
  pick: Pick<any>;
}

/**
 * Has to stand above the first call of `names`: the functions are hoisted, but a constant can't be
 * used before its own line has run.
 */
const references: Reference[] = [];

/** The column holds an id, a list of ids, or a list of pairs that begin with one. */
function names<Name extends TableName>(
  table: Name,
  target: TableName,
  ...columns: (keyof Tables[Name] & string)[]
): void {
  // Two columns make two entries, so a problem can be told for the column it stands in. The row is
  // read only when `pick` is called.
  for (const column of columns) references.push({ table, column, target, pick: (row) => idsIn(row[column]) });
}

/**
 * Brings three layouts to one flat list: 7 gives [7], [7, 8] gives [7, 8], and [[7, 50], [8, 20]]
 * gives [7, 8]. An empty list gives no ids, but an absent value comes back as [undefined].
 */
function idsIn(value: unknown): Value[] {
  if (!Array.isArray(value)) return [value as Value];
  return value.map((one) => (Array.isArray(one) ? one[0] : one));
}

/** As `names`, for ids that stand elsewhere in the column. */
function holds<Name extends TableName>(
  table: Name,
  target: TableName,
  column: keyof Tables[Name] & string,
  pick: Pick<Tables[Name]>,
): void {
  // `column` is only a label here. The ids come from `pick` alone, so the two have to be kept in
  // step by hand.
  references.push({ table, column, target, pick });
}

names('plot_main_task_db', 'item_template_db', 'rewardItems');
names('beggar_sell_db', 'item_template_db', 'id');
names('love_gift_db', 'item_template_db', 'itemId');
names('tree_item_db', 'item_template_db', 'id');
names('tree_make_item_db', 'item_template_db', 'id', 'partItems');
// Only the first value of this flat list is an id. From [1001, 3] `slice` leaves [1001], where
// `names` would take the 3 for an id too.
holds('tree_drop_db', 'item_template_db', 'item', ({ item }) => item.slice(0, 1));
names('fish_db', 'item_template_db', 'id');
names('finshing_rod_db', 'item_template_db', 'id');
names('fish_bait_db', 'item_template_db', 'id');
names('item_recover_db', 'item_template_db', 'id', 'maxAmountRefItemId');
names('item_durability_db', 'item_template_db', 'id');
names('shop_template_db', 'item_template_db', 'items', 'priceUnit');
names('pedestrain_db', 'item_template_db', 'throwGarbageItems');
names('pedestrain_item_limit_db', 'item_template_db', 'id');
names('inertial_click_reward_pool', 'item_template_db', 'itemId');
names('container_blind_box_db', 'item_template_db', 'rareItemWeight', 'rareItemShowIds');
names('container_blind_box_db', 'supermarket_sell_db', 'itemWeight', 'rareItemWeight');
names('container_blind_box_db', 'container_item_shadow_db', 'itemWeight', 'rareItemWeight');
names('phone_theme_db', 'item_template_db', 'id');
names('phone_music_db', 'item_template_db', 'id');

names('fix_NPC_option_condition_db', 'story_db', 'storyId', 'againId');
names('story_db', 'story_db', 'optionJumpId', 'continueJumpId');
names('fishing_waters_db', 'story_db', 'unlockStoryId', 'lockStoryId');
names('evil_eye_task_db', 'story_db', 'storyId');
names('love_gift_db', 'story_db', 'nextStoryId');
names('story_db', 'fix_NPC_option_db', 'optionEffects');
names('chat_db', 'fix_NPC_option_db', 'optionEffects', 'repaymentEffectId');
names('plot_chat_db', 'fix_NPC_option_db', 'effectOptionId');

names('chat_db', 'chat_db', 'optionJumpIds');
names('chat_db', 'plot_npc_db', 'weChatNpcId');
names('chat_db', 'plot_chat_db', 'weChatChatId');
names('plot_chat_db', 'plot_chat_db', 'nextIds');
names('plot_chat_db', 'plot_passerby_db', 'passerbyId');
names('plot_chat_db', 'group_chat_db', 'groupId');
names('plot_chat_db', 'plot_main_task_db', 'preTaskId');
names('plot_chat_db', 'base_task_db', 'baseTaskId');
names('plot_npc_db', 'plot_chat_db', 'chatPreDialogueId');
names('group_chat_db', 'plot_chat_db', 'startChatId');

names('story_db', 'plot_npc_db', 'npcId');
names('npc_task_pos_db', 'plot_npc_db', 'npcId');
names('quarrel_db', 'plot_npc_db', 'npcId');
names('love_gift_db', 'love_npc_db', 'npcId');
names('love_follow_conversation_db', 'love_npc_db', 'npcId');
names('love_accident_conversation_db', 'love_npc_db', 'npcId');
names('love_follow_conversation_db', 'love_follow_sentence_db', 'sentenceIds');
names('love_accident_conversation_db', 'love_accident_sentence_db', 'sentenceIds');
names('love_npc_db', 'evil_eye_strengthen_eff_db', 'evilEyeStrengthenEffIds');

names('plot_main_task_db', 'plot_main_task_db', 'nextId', 'brachStartIds');
names('evil_eye_task_db', 'base_task_db', 'baseTaskId');
// The ids lie in groups and all of them count: [[1, 2], [3]] becomes [1, 2, 3]. `names` would keep
// the first of each group and lose the 2.
holds('perform_script_db', 'perform_behavior_db', 'behaviors', ({ behaviors }) => behaviors.flat());

names('plot_npc_db', 'spine_db', 'spineId');
names('driven_car_npc_db', 'spine_db', 'spineId');
names('tree_drop_db', 'spine_db', 'spine');
names('container_npc_db', 'spine_db', 'npcId');
names('container_npc_db', 'container_add_word_db', 'addWordIds');
names('weather_effect_db', 'anim_node_db', 'effect');
names('weather_db', 'weather_for_fishing_db', 'weather');

names('story_db', 'sound_db', 'soundId', 'optionSoundIds');
names('chat_db', 'sound_db', 'soundId', 'optionSoundIds');
names('map_area_db', 'sound_db', 'soundId');
names('map_area_db', 'live_pos_db', 'livePosId');
names('phone_music_db', 'sound_db', 'musicId');
names('chorus_note_db', 'sound_db', 'soundId');
names('chorus_stage_db', 'chorus_note_db', 'notes');
names('guide_db', 'sound_db', 'soundId');

names('npc_task_pos_db', 'path_point_db', 'pathPoint');
names('live_pos_db', 'path_point_db', 'wayPoint');
names('map_area_db', 'path_point_db', 'indoorPos', 'outdoorPos');
names('currency_loading_db', 'path_point_db', 'pathPoint');
// A stop names path points in two places. This call takes its first value and the next one its
// fourth, so both are needed to cover the column.
names('driven_car_npc_db', 'path_point_db', 'pathPoints');
holds('driven_car_npc_db', 'path_point_db', 'pathPoints', ({ pathPoints }) => pathPoints.map((stop) => stop[3]));
holds('life_target_db', 'path_point_db', 'advices', ({ advices }) => advices.map((advice) => advice[1]));

names('fix_NPC_option_db', 'ad_event_db', 'adEventId');
names('chat_db', 'ad_event_db', 'optionAdvId');
names('ad_banner_int_ui_db', 'ad_event_db', 'bannerEventId');
names('special_event_db', 'ad_event_db', 'insertAdEventId');
/** "mo+5;addItem:1001" names item 1001 */
const namedIn = (effects: string, command: string) =>
  effects.split(';').flatMap((effect) => (effect.startsWith(`${command}:`) ? effect.slice(command.length + 1) : []));
// Both columns are read once for items and once for path points. "mo+5;addItem:1001" gives
// ["1001"] for `addItem` and an empty list for `goto`. The ids stay text, and `as const` keeps the
// column names narrow enough for `holds`.
for (const column of ['effect1', 'effect2'] as const) {
  holds('special_event_db', 'item_template_db', column, (event) => namedIn(event[column], 'addItem'));
  holds('special_event_db', 'path_point_db', column, (event) => namedIn(event[column], 'goto'));
}

names('fish_random_pool_db', 'fish_db', 'fishId');
names('sea_food_market', 'fish_db', 'willBuyFishIds');
names('tree_db', 'tree_drop_db', 'dropItems');
names('lottery_ticket_price_pool_db', 'lottery_ticket_pool_db', 'weights');
names('stone_price_pool_db', 'stone_db', 'weights');

/**
 * The same array, not a copy: `readonly` only keeps importers from changing it at compile time.
 */
export const REFERENCES: readonly Reference[] = references;

/**
 * Ties each column to its own table, so a misspelt table or column in the list below doesn't
 * compile.
 */
type Columns = { [Name in TableName]?: Partial<Record<keyof Tables[Name] & string, AssetKind>> };

export const ASSET_COLUMNS: Columns = {
  buff_db: { icon: 'picture' },
  item_template_db: { mapIcon: 'picture' },
  supermarket_shop_db: { icon: 'picture' },
  fish_db: { icon: 'picture', fishPrefab: 'template' },
  stone_db: { sectionIcon3: 'picture', sectionMask3: 'picture' },
  stone_material_db: { levelIcon: 'picture' },
  lottery_db: { icon: 'picture', iconGlod: 'picture' },
  lottery2_pattern_db: { icon: 'picture', goldIcon: 'picture' },
  chorus_note_db: { icon1: 'picture', icon2: 'picture' },
  container_item_shadow_db: { shadow: 'picture' },
  plot_npc_db: { icon: 'picture', painting: 'picture', nameIcon: 'picture', tagIcon: 'picture' },
  plot_passerby_db: { icon: 'picture' },
  group_chat_db: { icon: 'picture' },
  quarrel_db: { headIcon: 'picture' },
  chat_db: { leftHeadIcon: 'picture', rightHeadIcon: 'picture', picture: 'picture' },
  phone_app_db: { appBtnIcon1: 'picture', appBtnIcon2: 'picture' },
  phone_theme_db: { settingIcon: 'picture' },
  task_type_db: { taskBg: 'picture' },
  mini_map_db: { mapUrlLeft: 'picture', mapUrlRight: 'picture' },
  normal_memory_db: { picture: 'picture' },
  sound_db: { fileName: 'sound' },
  spine_db: { jsonFileName: 'skeleton' },
  anim_node_db: { prefabFileName: 'template' },
  particle_db: { filename: 'particle' },
  driven_car_npc_db: { carPrefab: 'template' },
};

/**
 * Here the column is a plain string, which the compiler doesn't compare with the table. Mind the
 * first letter: some tables write `Condition`, others `condition`.
 */
export const CONDITION_COLUMNS: [TableName, string][] = [
  ['beggar_sell_db', 'Condition'],
  ['drop_db', 'condition'],
  ['evil_eye_strengthen_eff_db', 'condition'],
  ['evil_eye_base_config_db', 'condition'],
  ['evil_eye_task_db', 'condition'],
  ['fishing_waters_db', 'condition'],
  ['fix_NPC_feedback_db', 'Condition'],
  ['fix_NPC_option_condition_db', 'Condition'],
  ['fix_NPC_option_db', 'Condition'],
  ['hide_and_seek_pos_db', 'condition'],
  ['life_target_db', 'condition'],
  ['love_accident_conversation_db', 'condition'],
  ['love_follow_conversation_db', 'condition'],
  ['main_task_db', 'condition'],
  ['mini_map_db', 'Condition'],
  ['npc_task_pos_db', 'condition'],
  ['plot_main_task_db', 'condition'],
  ['role_conversation_db', 'condition'],
  ['special_event_db', 'condition'],
  ['supermarket_shop_db', 'Condition'],
  ['task_trigger_condition_db', 'Condition'],
];
