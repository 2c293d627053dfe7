import type { Served } from '../rig/servers';

/** One line of the bench: a value and what it has to keep to. */
export interface Figure {
  name: string;
  value: number;
  unit: string;
  /** the value may not be above this (or below it, with `least`) */
  limit?: number;
  least?: boolean;
  note?: string;
}

export interface BenchServers {
  /** the sources, for test scenes: preview.html?scene=NAME */
  sources: Served;
  /** the built game */
  built: Served;
}

/** Every file tests/bench/NAME.bench.ts exports one of these as its default. */
export type Bench = (servers: BenchServers) => Promise<Figure[]>;
