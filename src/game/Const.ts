/*
 * Gathers the ids, flags, names and limits that the game refers to, so that each is written down
 * in one place. No instance is needed: the members of the class are static and get their values
 * when the module is loaded. The display orders and the resolution range come from the framework's
 * `layers` module, while the enums and constant objects below the class give related values a type
 * of their own. The numbers are written out, since their position in a list does not always give
 * them.
 */
import { layers, RESOLUTION_RANGE } from '../zbframework/layers';

/** Fixed values that every part of the game shares. Only the two build settings are written, once, at start-up. */
export class Const {
  static readonly gameId = 518;
  /**
   * Typed as boolean on purpose: a readonly field that starts as false would otherwise have the
   * literal type false, and comparing it with true would not compile.
   */
  static readonly useSdkV5: boolean = false;
  static readonly isCompressedSpineJson: boolean = false;
  static readonly packageVersion = '1.0.0';
  static readonly sdcardPath = '';
  static readonly copChannelId = '';
  static readonly zbsdkVersion = '';
  static readonly cdkChannelId = '';
  /** set by the updater */
  static GAME_VERSION = 'unknown';
  /** set by the updater */
  static GAME_PID = 'unknown';
  static readonly FORCE_PATCH_CHANNEL_NAME_KEY = 'FORCE_PATCH_CHANNEL_NAME_KEY';

  /**
   * The ids have gaps, 7 and 8 for example, so none can be worked out from its neighbour.
   */
  static readonly ITEM_ID_DIAMONDS = 1;
  static readonly ITEM_ID_GOLD = 2;
  static readonly ITEM_ID_EXP = 3;
  static readonly ITEM_ID_ENERGY = 4;
  static readonly ITEM_ID_MAX_ENERGY = 5;
  static readonly ITEM_ID_NEW_YEAR_RED_BAG = 6;
  static readonly ITEM_ID_VIDEO_SHARE_COUNT = 9;
  static readonly ITEM_ID_SHARE_COUNT = 10;
  static readonly ITEM_ID_FOLLOW_DOUYIN_COUNT = 11;
  static readonly ITEM_ID_FREE_AD_TICKET = 12;
  static readonly ITEM_DRIVING_LICENSE = 105;
  static readonly ITEM_ID_HOUSE_CARD = 2008;
  static readonly ITEM_ID_LOTTERY = 5018;

  static readonly ITEM_FLAG_TEST = -1;
  static readonly ITEM_FLAG_MONEY = 1;
  static readonly ITEM_FLAG_GARBAGE = 2;
  static readonly ITEM_FLAG_GOODS = 3;
  static readonly ITEM_CURRENCY_GOODS = 4;
  static readonly ITEM_FLAG_FISH = 5;
  static readonly ITEM_FLAG_FURNITURE = 11;
  static readonly ITEM_FLAG_SEASON = 12;

  static readonly MOVE_BRICK_V2_DAJIXUE_BUFF_ID = 10;

  /**
   * These orders are read once, when the class is evaluated; a later change in `layers` would not
   * show here.
   */
  static readonly GLOBAL_ORDER_TIP_ICON = layers.GLOBAL_ORDER_TIP_ICON;
  static readonly GLOBAL_ORDER_DIALOG = layers.GLOBAL_ORDER_DIALOG;
  static readonly GLOBAL_ORDER_TIP = layers.GLOBAL_ORDER_TIP;
  static readonly GLOBAL_ORDER_NATIVE_BANNER = layers.GLOBAL_ORDER_NATIVE_BANNER;
  static readonly GLOBAL_ORDER_NATIVE_AD = layers.GLOBAL_ORDER_NATIVE_AD;
  static readonly GLOBAL_ORDER_CLOSE_PROMPT = layers.GLOBAL_ORDER_CLOSE_PROMPT;
  static readonly GLOBAL_ORDER_WARP = layers.GLOBAL_ORDER_WARP;
  static readonly GLOBAL_ORDER_WARP_SCENE_NODE = layers.GLOBAL_ORDER_WARP_SCENE_NODE;
  static readonly GLOBAL_ORDER_MASK = layers.GLOBAL_ORDER_MASK;

  static readonly RESOLUTION_RANGE = RESOLUTION_RANGE;
  /**
   * `as const` makes the four limits readonly too; `readonly` on the field alone protects only the
   * reference to the object.
   */
  static readonly RESOLUTION_RANGE_ALLOW = { minWidth: 1024, maxWidth: 1280, minHeight: 576, maxHeight: 768 } as const;

  /** ranking server: an address of the deployment's own */
  static readonly SERVER_HOST = '';
  /**
   * The %s marks where a string is put in: 'abc' gives 'abc/rank/'.
   */
  static readonly SERVER_URL_FORMAT = '%s/rank/';
  static readonly SERVER_APP_ID = 53;
  static readonly SERVER_COLLECTION_RANK_ID = 67;
  static readonly SERVER_MATCH_RANK_ID = 70;

  /**
   * Multiplying an angle in radians by this gives degrees: Math.PI / 2 becomes 90.
   */
  static readonly RADIAN2EULAR = 180 / Math.PI;
  static readonly AVATAR_SHADOW_BEGIN_GROUP_INDEX = 3;
  static readonly VIEW_BANNER_STATUS_NOTHING = 0;
  static readonly VIEW_BANNER_STATUS_OPEN = 1;
  static readonly VIEW_BANNER_STATUS_CLOSE = 2;
  static readonly STAGE_GROUP = 'room';
  static readonly BOUNDS_X = 0;
  static readonly BOUNDS_Y = 1;
  static readonly BOUNDS_W = 2;
  static readonly BOUNDS_H = 3;
  static readonly ENTITY_TYPE_OBJECT = 1;
  static readonly ENTITY_TYPE_WIDGET = 2;
  static readonly ENTITY_TYPE_FOOD = 3;
  static readonly ENTITY_TYPE_ROLE = 4;
  static readonly ENTITY_TYPE_WALL = 5;
  static readonly ENTITY_TYPE_GROUND = 6;
  static readonly ENTITY_TYPE_GAN = 7;
  static readonly ENTITY_TYPE_GOU = 8;
}

/** Encrypts exported records for viewing. Whoever holds its private half can read them. */
export const PUBLICK_KEY = [
  '-----BEGIN PUBLIC KEY-----',
  'MIGfMA0GCSqGSIb3DQEBAQUAA4GNADCBiQKBgQDOYCFor0Nk9mdb7+kB3Y0rwYcA',
  'b3iRtDXwJQzhEaK/i3zvbHbSO9Pqau+pkq8YrXl+Xs9izBfQJgGDXs3I8mhx+qjp',
  '8/h97yNLkZIm1U0HE/XWsJDOCb2HkDvoxg6FvpryS4QPxjVD6gZ5zrEUrJ1u2Z5c',
  '+KdVqKxpntHBl4VK4QIDAQAB',
  '-----END PUBLIC KEY-----',
].join('\n');

/**
 * `as const` keeps the exact strings as types, so a misspelt skin name can be caught when
 * compiling.
 */
export const ROLE_SKIN = {
  DEFAULT: 'normal',
  DEFAULT_LY: 'normal2',
  MOVE_BRICK: 'normal3',
  SECURITY: 'normal4',
  MOVE_HOUSE: 'normal5',
} as const;

export enum E_PLAYER_STATE {
  feel = 1,
  full = 2,
  healthy = 3,
}

/**
 * 8 is not used, so casting a plain number to this enum can give a value without a name.
 */
export enum E_JOB_ID {
  garbage = 1,
  moveBrick = 2,
  securityStaff = 3,
  bathReception = 4,
  netManager = 5,
  disFlyer = 6,
  disDrink = 7,
  diversion = 9,
}

/**
 * Both values are truthy, so a state must be compared with a member; a bare `if (state)` would
 * accept UNFOLLOW as well.
 */
export enum FOLLOW_STATE {
  FOLLOWED = 1,
  UNFOLLOW = 2,
}

export enum ResourceType {
  sprite = 1,
  spine = 2,
  animNode = 3,
  particle = 4,
}

export const NodeGroup = { default: 'default', platform: 'platform', actor: 'actor', collider: 'collider' } as const;

/** where the night is spent; the numbers are the ids of the lodgings' table */
export enum live_pos {
  container = 1,
  house = 2,
}

export enum item_use_type {
  cut_stone = 1,
}
