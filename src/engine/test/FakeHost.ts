/*
 * Replaces the engine's host with one whose clock moves just when `advance` is called. Timers set
 * through the host wait in `tasks`, and `advance` runs them in order of their due time, setting
 * the clock to each on the way. Random numbers come from a queue or a seeded generator, so a run
 * can be repeated exactly, and log output is collected in `logs`. `install` has to be called
 * before code that should see this host.
 */
import { guessTextWidth, type Host, installHost, MemoryStore } from '../host';

/**
 * A waiting timer: `due` is a point on the host's clock and `span` the interval, both in
 * milliseconds.
 */
interface Task {
  id: number;
  due: number;
  span: number;
  repeat: boolean;
  callback: () => void;
}

/** Time, chance and storage stepped by hand. Nothing sleeps. */
export class FakeHost {
  readonly storage = new MemoryStore();
  readonly logs: { level: 'log' | 'warn' | 'error'; text: string }[] = [];
  /** milliseconds since 1970 */
  time: number;
  hidden = false;
  private started: number;
  private tasks: Task[] = [];
  private nextId = 1;
  private seed: number;
  /** values that `random` hands out first */
  readonly nextRandoms: number[] = [];

  constructor(time = Date.UTC(2026, 0, 5, 4, 0, 0), seed = 1) {
    this.time = time;
    this.started = time;
    this.seed = seed;
  }

  /** puts this host in place of the real one */
  install(): this {
    const parts: Host = {
      now: () => this.time,
      // Seconds, unlike `now`, which gives milliseconds.
      uptime: () => (this.time - this.started) / 1000,
      isHidden: () => this.hidden,
      setInterval: (callback, ms) => this.add(callback, ms, true),
      clearInterval: (id) => this.remove(id),
      setTimeout: (callback, ms) => this.add(callback, ms, false),
      clearTimeout: (id) => this.remove(id),
      random: () => this.random(),
      storage: this.storage,
      measureText: guessTextWidth,
      log: (...args) => this.note('log', args),
      warn: (...args) => this.note('warn', args),
      error: (...args) => this.note('error', args),
    };
    installHost(parts);
    return this;
  }

  /** lets time pass and runs what falls due, in order */
  advance(ms: number): void {
    const end = this.time + ms;
    for (;;) {
      let next: Task | null = null;
      // The strict comparison lets the timer added first win when two fall due together. The
      // search starts afresh each round because a callback may add or remove timers.
      for (const task of this.tasks) if (task.due <= end && (!next || task.due < next.due)) next = task;
      if (!next) break;
      // `time` can be set from outside, so an overdue timer must not turn the clock back.
      this.time = Math.max(this.time, next.due);
      // Rescheduled before the callback, which may therefore clear its own timer. With an interval
      // of 20, `advance(50)` from 0 runs it at 20 and 40 and leaves it due at 60. The minimum of 1
      // keeps an interval of 0 from looping forever.
      if (next.repeat) next.due += Math.max(next.span, 1);
      else this.remove(next.id);
      next.callback();
    }
    this.time = end;
  }

  get timerCount(): number {
    return this.tasks.length;
  }

  errors(): string[] {
    return this.logs.filter((entry) => entry.level === 'error').map((entry) => entry.text);
  }

  private add(callback: () => void, ms: number, repeat: boolean): number {
    const id = this.nextId++;
    this.tasks.push({ id, due: this.time + ms, span: ms, repeat, callback });
    return id;
  }

  private remove(id: number): void {
    this.tasks = this.tasks.filter((task) => task.id !== id);
  }

  private random(): number {
    const next = this.nextRandoms.shift();
    if (next !== undefined) return next;
    // `| 0` wraps the sum to 32 bits, so the seed stays an integer.
    this.seed = (this.seed + 0x6d2b79f5) | 0;
    let t = Math.imul(this.seed ^ (this.seed >>> 15), 1 | this.seed);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    // `>>> 0` makes the value unsigned, and dividing by 2 to the power of 32 gives a result from 0
    // up to but not including 1.
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }

  private note(level: 'log' | 'warn' | 'error', args: unknown[]): void {
    this.logs.push({ level, text: args.map((arg) => (arg instanceof Error ? arg.message : String(arg))).join(' ') });
  }
}
