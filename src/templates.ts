/** Every template of the game, loaded when it is first needed. */
type Sources = Record<string, () => Promise<unknown>>;

const views = import.meta.glob(['../content/views/**/*.tsx', '!../content/views/kit/**']) as Sources;
const prefabs = import.meta.glob('../content/prefabs/**/*.tsx') as Sources;

function byPath(sources: Sources, folder: string, prefix: string): Sources {
  const start = `../content/${folder}/`.length;
  return Object.fromEntries(
    Object.entries(sources).map(([file, load]) => [prefix + file.slice(start, -'.tsx'.length), load]),
  );
}

export const templates: Sources = { ...byPath(views, 'views', 'view/'), ...byPath(prefabs, 'prefabs', '') };
