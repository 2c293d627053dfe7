import type { Spec } from '../../../src/engine/jsx-runtime';
import type { NodeProps } from '../../../src/engine/template/elements';

export type Children = Spec | Children[] | null | undefined | boolean;

/** What every part takes: properties of its root node, and what stands inside. */
export type PartProps<Own = object> = Omit<NodeProps, keyof Own> & Own & { children?: Children };
