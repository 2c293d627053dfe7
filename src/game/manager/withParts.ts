type Joined<Parts extends object[]> = Parts extends [infer First, ...infer Rest extends object[]]
  ? Omit<First, 'prototype'> & Joined<Rest>
  : unknown;

/** what every class has */
const NO_MEMBERS = ['length', 'name', 'prototype'];

/**
 * A base for a manager that passes on what its parts can do: `Outfit.getCurClothId()` is `mgrGame.getCurClothId()` as
 * well. Each part is a static class of its own, and knows nothing of the manager.
 */
export function withParts<Parts extends object[]>(...parts: Parts): (new () => object) & Joined<Parts> {
  class Whole {}
  for (const part of parts as Record<string, any>[]) {
    for (const [name, { value, enumerable }] of Object.entries(Object.getOwnPropertyDescriptors(part))) {
      if (NO_MEMBERS.includes(name)) continue;
      const method = { value: (...args: unknown[]) => part[name](...args), writable: true };
      const field = { get: () => part[name], set: (other: unknown) => void (part[name] = other) };
      // a field may hold a function too, but only fields are listed
      const bMethod = typeof value === 'function' && !enumerable;
      Object.defineProperty(Whole, name, { ...(bMethod ? method : field), configurable: true });
    }
  }
  return Whole as ReturnType<typeof withParts<Parts>>;
}
