/**
 * Every template of the game. They are small and come with the first code: a screen that had to be fetched could stay
 * away, while its shadow keeps the player from everything else.
 */
type Modules = Record<string, unknown>;

const views = import.meta.glob(
  [
    '../content/views/**/*.tsx',
    '!../content/views/kit/**',
    // the developers' own come with their tools
    '!../content/views/_devtest/**',
    '!../content/views/node/vStatisticsInfo.tsx',
    '!../content/views/dialog/vDebugLotteryInfoDialog.tsx',
  ],
  { eager: true },
) as Modules;
const prefabs = import.meta.glob('../content/prefabs/**/*.tsx', { eager: true }) as Modules;

function byPath(modules: Modules, folder: string, prefix: string): Modules {
  const start = `../content/${folder}/`.length;
  return Object.fromEntries(
    Object.entries(modules).map(([file, module]) => [prefix + file.slice(start, -'.tsx'.length), module]),
  );
}

export const templates = { ...byPath(views, 'views', 'view/'), ...byPath(prefabs, 'prefabs', '') };
