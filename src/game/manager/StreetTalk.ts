import { host } from '../../engine';
import type { Actor } from '../game/framework/Actor';

export interface Sentence {
  npcTag: string;
  content: string;
  /** seconds until the next one */
  duration: number;
}

/** a bubble is gone before the next one grows */
const GAP = 0.3;

/** What two people say to each other in the street, one bubble after the other. */
export class StreetTalk<T extends Sentence> {
  /** with whom the player talks; 0 for nobody */
  npcId = 0;
  private readonly conversationNpcs = new Map<string, Actor>();
  private sentences: T[] = [];
  private bOver = true;
  private passTime = 0;
  private lastSentenceDuration = 0;

  /** the name says in the log what the speakers belong to */
  constructor(private readonly name: string) {}

  /** With another record nobody speaks, and the city registers its people anew. */
  reset(): void {
    this.end();
    this.conversationNpcs.clear();
    this.passTime = 0;
    this.lastSentenceDuration = 0;
  }

  register(actor: Actor): void {
    if (this.conversationNpcs.get(actor.name)?.isVailed()) host.error(`${actor.name}已经注册过${this.name}!`);
    this.conversationNpcs.set(actor.name, actor);
  }

  start(npcId: number, sentences: readonly (T | undefined)[]): void {
    this.sentences = sentences.filter((sentence) => sentence !== undefined);
    this.bOver = this.sentences.length === 0;
    this.npcId = this.bOver ? 0 : npcId;
  }

  end(): void {
    this.npcId = 0;
    this.sentences = [];
    this.bOver = true;
  }

  /** Lets time pass. Returns what is said now: nothing while somebody is still heard, null once when all has been said. */
  update(seconds: number): T | null | undefined {
    if (this.bOver) return undefined;
    this.passTime += seconds;
    if (this.passTime < this.lastSentenceDuration) return undefined;
    for (let sentence = this.sentences.shift(); sentence; sentence = this.sentences.shift()) {
      if (this.say(sentence)) return sentence;
    }
    this.bOver = true;
    return null;
  }

  private say(sentence: T): boolean {
    const { npcTag, content, duration } = sentence;
    const speaker = this.conversationNpcs.get(npcTag);
    if (!speaker?.isVailed()) {
      // the others would wait for ever
      host.error(`没有人能说这句话:${npcTag}`);
      return false;
    }
    this.passTime = 0;
    this.lastSentenceDuration = duration;
    speaker.playBubble(content, `love${this.npcId}`, duration - GAP);
    return true;
  }
}
