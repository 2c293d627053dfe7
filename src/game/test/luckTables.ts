import adEvents from '../../../content/tables/ad_event_db';
import bids from '../../../content/tables/container_add_word_db';
import containerBase from '../../../content/tables/container_base_config_db';
import blindBoxes from '../../../content/tables/container_blind_box_db';
import shadows from '../../../content/tables/container_item_shadow_db';
import bidders from '../../../content/tables/container_npc_db';
import cops from '../../../content/tables/cop_db';
import stoneBase from '../../../content/tables/cut_stone_base_config_db';
import eyeBase from '../../../content/tables/evil_eye_base_config_db';
import items from '../../../content/tables/item_template_db';
import cardBase from '../../../content/tables/lottery_base_config_db';
import cardChances from '../../../content/tables/lottery_chance_db';
import cards from '../../../content/tables/lottery_db';
import tickets from '../../../content/tables/lottery_ticket_pool_db';
import pricePools from '../../../content/tables/lottery_ticket_price_pool_db';
import patterns from '../../../content/tables/lottery2_pattern_db';
import stars from '../../../content/tables/lottery2_show_num3_db';
import amounts from '../../../content/tables/lottery2_win_amount_db';
import winNums from '../../../content/tables/lottery2_win_num_db';
import balls from '../../../content/tables/lottery4_reward_weight_db';
import multipliers from '../../../content/tables/magnification_db';
import stones from '../../../content/tables/stone_db';
import materials from '../../../content/tables/stone_material_db';
import stonePrices from '../../../content/tables/stone_price_db';
import stonePools from '../../../content/tables/stone_price_pool_db';
import prices from '../../../content/tables/supermarket_sell_db';

/** The real tables behind the games of luck. */
export const luckTables = {
  ad_event_db: adEvents,
  container_add_word_db: bids,
  container_base_config_db: containerBase,
  container_blind_box_db: blindBoxes,
  container_item_shadow_db: shadows,
  container_npc_db: bidders,
  cop_db: cops,
  cut_stone_base_config_db: stoneBase,
  evil_eye_base_config_db: eyeBase,
  evil_eye_strengthen_eff_db: {},
  evil_eye_task_db: {},
  item_template_db: items,
  lottery2_pattern_db: patterns,
  lottery2_show_num3_db: stars,
  lottery2_win_amount_db: amounts,
  lottery2_win_num_db: winNums,
  lottery4_reward_weight_db: balls,
  lottery_base_config_db: cardBase,
  lottery_chance_db: cardChances,
  lottery_db: cards,
  lottery_ticket_pool_db: tickets,
  lottery_ticket_price_pool_db: pricePools,
  magnification_db: multipliers,
  stone_db: stones,
  stone_material_db: materials,
  stone_price_db: stonePrices,
  stone_price_pool_db: stonePools,
  supermarket_sell_db: prices,
};
