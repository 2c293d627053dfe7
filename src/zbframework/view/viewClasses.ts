import type { ViewBase } from './ViewBase';

export type ViewClass = new (context?: any) => ViewBase;

const classes = new Map<string, ViewClass>();

export function registerView(name: string, view: ViewClass): void {
  classes.set(name, view);
}

/** Takes modules by file path, as `import.meta.glob` gives them: each file holds the view that it is named after. */
export function registerViews(modules: Record<string, unknown>): void {
  for (const path in modules) {
    const name = path.slice(path.lastIndexOf('/') + 1).replace(/\.\w+$/, '');
    const view = (modules[path] as Record<string, unknown>)[name];
    if (typeof view === 'function') registerView(name, view as ViewClass);
  }
}

export function viewClass(name: string): ViewClass | undefined {
  return classes.get(name);
}
