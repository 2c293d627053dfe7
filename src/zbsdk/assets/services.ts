// `import.meta.env` is the build's settings; plain Node has none
const env: Record<string, string | undefined> = import.meta.env ?? {};

/**
 * Where the servers are. The addresses are settings of the build: VITE_SDK_SERVICE for all of them, the others for those
 * that have a host of their own. Without an address a service simply isn't asked. Pictures and policies come with the
 * game, unless VITE_SDK_RESOURCE_SERVICE names a host for them.
 */
const address = (host: string | undefined, path: string) => join(host || env.VITE_SDK_SERVICE, path);
const resource = (path: string) => join(env.VITE_SDK_RESOURCE_SERVICE, path);

function join(base: string | undefined, path: string): string {
  return base ? base.replace(/\/+$/, '') + path : '';
}

export const services = {
  remoteConfiguration: address(env.VITE_SDK_CONFIG_SERVICE, '/getdata/'),
  serverTime: address(env.VITE_SDK_CONFIG_SERVICE, '/getservertime'),
  statistics: address(env.VITE_SDK_STATISTICS_SERVICE, '/batchuploaddata'),
  statisticsTest: address(env.VITE_SDK_STATISTICS_SERVICE, '/batchtestmodedataupload'),
  redeemCode: address(env.VITE_SDK_REDEEM_SERVICE, '/commoncdk/usecdk'),
  checkWhiteUser: address(env.VITE_SDK_USER_DATA_SERVICE, '/checkwhiteuser'),
  saveUserData: address(env.VITE_SDK_USER_DATA_SERVICE, '/savealluserdata'),
  getUserData: address(env.VITE_SDK_USER_DATA_SERVICE, '/getuserdata'),
  policy: resource('/notice/policy/oppopolicy.json'),
  findMeImage: resource('/h5_games_res/common/find_me/default.png'),
  jumpGameIcons: resource('/h5_games_res/common/jump_games/'),
  jumpGameIcons2: resource('/h5_games_res/common/jump_games2/'),
};
