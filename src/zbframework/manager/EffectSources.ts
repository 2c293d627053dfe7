import { type AudioClip, AudioSource, host, type SceneNode } from '../../engine';

/** seconds: the same effect twice in one moment would only be louder */
const ONE_MOMENT = 0.03;
/** seconds after which somebody who hasn't gone on has stopped; more where frames are long */
const PATIENCE = 0.1;
const LONGEST_FRAME = 0.3;

const speedOf = (semitones: number) => 2 ** (semitones / 12);

/** a sound of the thing itself, 0, goes with every news */
const makesRoom = (rank: number, other: number) => rank !== 0 && rank < other;

/** The effects that are heard, each on sources of its own, so that one may sound several times at once. */
export class EffectSources {
  private readonly sources = new Map<string, AudioSource[]>();
  private readonly startedAt = new Map<string, number>();
  private readonly endings = new Map<AudioSource, { timer: number; askedAt: number; frame: number }>();
  /** what is heard at this moment */
  private moment: { at: number; heard: { rank: number; source: AudioSource }[] } = { at: -1, heard: [] };

  /** `rankOf` says how much an effect tells; null: as much as it likes */
  constructor(
    private readonly root: SceneNode,
    private readonly rankOf: (id: string) => number | null,
  ) {}

  play(id: string, clip: AudioClip, volume: number, semitones: number): void {
    const now = host.uptime();
    const since = now - (this.startedAt.get(id) ?? -1);
    if (since >= 0 && since < ONE_MOMENT) return;
    this.startedAt.set(id, now);
    const source = this.sourceOf(id, clip, false);
    if (!this.mayJoin(this.rankOf(id), now, source)) return;
    source.volume = volume;
    source.speed = speedOf(semitones);
    source.play();
  }

  /** several sounds for one event: what tells less makes room for what tells more */
  private mayJoin(rank: number | null, at: number, source: AudioSource): boolean {
    if (rank === null) return true;
    if (Math.abs(at - this.moment.at) >= ONE_MOMENT) this.moment = { at, heard: [] };
    const { heard } = this.moment;
    if (heard.some((other) => makesRoom(rank, other.rank))) return false;
    for (const other of heard) if (makesRoom(other.rank, rank)) other.source.stop();
    heard.push({ rank, source });
    return true;
  }

  /** until it is asked for no more */
  keepPlaying(id: string, clip: AudioClip, volume: number, semitones: number): void {
    const source = this.sourceOf(id, clip, true);
    source.speed = speedOf(semitones);
    if (!source.playing) {
      source.volume = volume;
      source.play();
    }
    this.endWhenLeft(source);
  }

  private endWhenLeft(source: AudioSource): void {
    const askedAt = host.uptime();
    const last = this.endings.get(source) ?? { timer: 0, askedAt, frame: 0 };
    host.clearTimeout(last.timer);
    // one long frame announces others
    const frame = Math.min(LONGEST_FRAME, Math.max(askedAt - last.askedAt, last.frame * 0.95));
    const timer = host.setTimeout(() => source.stop(), (PATIENCE + 2 * frame) * 1000);
    this.endings.set(source, { timer, askedAt, frame });
  }

  isPlaying(id: string): boolean {
    return (this.sources.get(id) ?? []).some((source) => source.playing);
  }

  stop(id: string): void {
    for (const source of this.sources.get(id) ?? []) source.stop();
  }
  stopAll(): void {
    for (const id of this.sources.keys()) this.stop(id);
  }

  setVolume(volume: number): void {
    for (const sources of this.sources.values()) for (const source of sources) source.volume = volume;
  }

  /** one that is free, or the one that goes on */
  private sourceOf(id: string, clip: AudioClip, loop: boolean): AudioSource {
    const sources = this.sources.get(id) ?? [];
    this.sources.set(id, sources);
    const found = sources.find((source) => source.loop === loop && (loop || !source.playing));
    if (found) return found;
    const source = this.root.addComponent(AudioSource, { clip, loop });
    sources.push(source);
    return source;
  }
}
