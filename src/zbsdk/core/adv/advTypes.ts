import { ZBConfig } from '../ZBConfig';

/** An advert type as adverts call it, as older settings call it, and as its start limit calls it. */
const NAMES = [
  { now: 'inter', before: 'interstitial' },
  { now: 'embed', before: 'embedded' },
  { now: 'interVideo', before: 'fullscreen' },
];
const SETTINGS = ['interstitial', 'banner', 'embedded', 'video', 'url', 'paster'];

export const getNewAdvTypeByOld = (type = '') => NAMES.find(({ before }) => before === type)?.now ?? type;
export const geOldAdvTypeByNew = (type = '') => NAMES.find(({ now }) => now === type)?.before ?? type;

function setting(type: string, key: (name: string) => string): number {
  const name = geOldAdvTypeByNew(type);
  return SETTINGS.includes(name) ? Number(ZBConfig.get(key(name))) || 0 : 0;
}

/** Limits of a type; both of its names are understood, and 0 is no limit. Times are in milliseconds. */
export const getAdvTypeCd = (type: string) => setting(type, (name) => `i_sdk_adv_type_${name}_cd`);
export const getAdvTypeDailyLimit = (type: string) => setting(type, (name) => `i_sdk_adv_type_${name}_daily_limit`);
export const getLaunchCdByType = (type: string) =>
  setting(type, (name) => `i_sdk_adv_${getNewAdvTypeByOld(name)}_launch_cd`);

/** what the information panel lists */
export const LISTED_TYPES = ['interstitial', 'banner', 'embedded', 'video', 'url', 'paster'];
