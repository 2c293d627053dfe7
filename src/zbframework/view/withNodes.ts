import type { Component, SceneNode } from '../../engine';
import type { BindingConfig, ViewBase } from './ViewBase';

type NodeType = abstract new (...args: any[]) => Component | SceneNode;
type NodeTypes = Record<`CC_${string}`, NodeType>;
type Edge = 'LLT_' | 'LL_' | 'LLB_' | 'LRT_' | 'LR_' | 'LRB_' | 'LT_' | 'LB_';
type FieldOf<Name> = Name extends `CC_${infer Field}` ? (Field extends `${Edge}${infer Rest}` ? Rest : Field) : never;
type NodeOf<Type> = Type extends abstract new (...args: any[]) => infer Node ? Node : never;
type Fields<Nodes extends NodeTypes> = { [Name in keyof Nodes as FieldOf<Name>]: NodeOf<Nodes[Name]> };

type ViewType = abstract new (context?: any) => ViewBase;
type ViewWith<Base extends ViewType, Nodes extends NodeTypes> = { [Static in keyof Base]: Base[Static] } & (new (
  context?: any,
) => InstanceType<Base> & Fields<Nodes>);

/**
 * A base class for a view with this template, whose nodes are its fields: `CC_LRB_buttonSkip: ScleableButton` gives
 * `this.buttonSkip`. Don't declare them again: a field of the class would wipe what was bound.
 */
export function withNodes<Base extends ViewType, const Nodes extends NodeTypes>(
  base: Base,
  template: string,
  nodes: Nodes,
): ViewWith<Base, Nodes> {
  abstract class View extends (base as ViewType) {
    override _getResourceName(): string {
      return template;
    }
    override _getResourceBindingConfig(): BindingConfig {
      const own = Object.entries(nodes).map(([name, type]) => [name, [type]] as const);
      return { ...super._getResourceBindingConfig(), ...Object.fromEntries(own) };
    }
  }
  return View as unknown as ViewWith<Base, Nodes>;
}
