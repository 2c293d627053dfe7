import {
  assets,
  type ClipData,
  call,
  delay,
  host,
  instantiate,
  MAX_Z,
  playClip,
  type SceneNode,
  type Spec,
  sequence,
  type Vec2,
} from '../../engine';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { evening } from '../light/lightHour';
import { live } from '../live';
import { mgrPerform } from '../manager/plot/mgrPerform';

import { StoryThing } from './StoryThing';

const NIGHTFALL = 20.5;
/** over the tint of the night */
const SHINING = MAX_Z - 1;

/** What one hears of its films: pause and sound. On the other side each lamp that comes on has a note of its own. */
const SOUNDS: Record<string, [seconds: number, soundId: number][]> = {
  firstLamp: [[0, 355]],
  pull: [[0.8, 226]],
  sail: [[0, 336], [2, 357], ...[356, 358, 357, 356, 355, 353, 352, 351].map((note): [number, number] => [0.7, note])],
};
/** the film with which the last evening begins */
const EVENING = 'board';

/**
 * The ferry plays a part of its own in cut-scenes: it takes aboard whoever has a seat in its template, and the camera
 * goes along. Its animations are films of its parts and of the lights around it.
 */
export class Ferry extends StoryThing {
  private readonly berth: Vec2 = { x: 0, y: 0 };
  private bPlaying = false;
  /** lights of the ferry, and of the river around it */
  private readonly lights: SceneNode[] = [];

  override loadBaseData(): void {
    super.loadBaseData();
    Object.assign(this.berth, this.position);
    evening.hour = null;
    mgrPerform.registerPerform(this);
  }

  override playAnim(name: string): void {
    this.bPlaying = true;
    if (name === EVENING) this.beginEvening();
    assets.load(`game/city/ferry/${name}`, 'clip', (error, clip: ClipData) => {
      if (error) host.error(`the ferry can't "${name}":`, error);
      else for (const node of [this.resNode, ...this.lights]) node?.run(playClip(clip));
    });
    const sounds = (SOUNDS[name] ?? []).flatMap(([pause, id]) => [delay(pause), call(() => mgrSound.play(id))]);
    this.parent.run(sequence(...sounds));
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.bPlaying) return;
    if (mgrPerform.isPerforming(this.name)) this.sail();
    else this.endScene();
  }

  private beginEvening(): void {
    evening.hour = NIGHTFALL;
    this.light('FerryShine', this.berth);
    this.light('RiverShine', { x: 0, y: 0 });
  }

  private light(name: string, { x, y }: Vec2): void {
    assets.load(`game/prefabs/${name}`, 'template', (error, spec: Spec) => {
      if (error || !this.bPlaying || !this.isVailed()) return;
      const node = instantiate(spec);
      node.setPosition(x, y);
      this.parent.addChild(node, SHINING);
      this.lights.push(node);
    });
  }

  /** everything is again as the template has it */
  private endScene(): void {
    this.bPlaying = false;
    evening.hour = null;
    for (const node of this.lights.splice(0)) node.destroy();
    this.goTo(this.berth);
    this.setResNode(null);
    this.bLoadingRes = false;
    live.world?.watch(null);
  }

  private sail(): void {
    const picture = this.resNode?.renderNode;
    const way = picture?.getChildByName('way');
    const eye = picture?.getChildByName('eye');
    if (!picture || !way || !eye) return;
    this.goTo({ x: this.berth.x + way.x, y: this.berth.y + way.y });
    for (const performer of mgrPerform.performers) {
      const seat = picture.getChildByName(performer.name);
      if (seat?.active && mgrPerform.isPerforming(performer.name))
        performer.position = { x: this.x + seat.x, y: this.y + seat.y };
    }
    live.world?.watch({ x: this.x + eye.x, y: this.y + eye.y }, eye.scale);
  }

  /** with its near side, which is drawn before everybody aboard, and its lights */
  private goTo({ x, y }: Vec2): void {
    const [dx, dy] = [x - this.x, y - this.y];
    const front = Object.values(live.world?.allBuildings.FerryFront ?? {});
    for (const part of [this, ...front, ...this.lights.filter(({ name }) => name === 'FerryShine')]) {
      part.x += dx;
      part.y += dy;
    }
  }
}
