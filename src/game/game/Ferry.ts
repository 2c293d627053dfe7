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
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { evening } from '../light/lightHour';
import { live } from '../live';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrPerform } from '../manager/plot/mgrPerform';

import { StoryThing } from './StoryThing';

/** the light by which people go aboard, that of the voyage, and the seconds in which the evening passes */
const [SUNSET, NIGHTFALL, EVENING_LASTS] = [17.5, 20, 14];
/** from when on lights are seen on the water */
const DUSK = 18.5;
/** wide screens show more on both sides, and come a little nearer */
const NARROW = 576;
const NEARER = 0.4;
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
const BOATS = 'boats';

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
    this.clearRiver(true);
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
    if (!mgrPerform.isPerforming(this.name)) {
      this.endScene();
      return;
    }
    this.passEvening(dt);
    this.sail();
  }

  private beginEvening(): void {
    evening.hour = Math.max(SUNSET, Math.min(NIGHTFALL, mgrGameTimer.getHour()));
    this.light('FerryShine', this.berth);
    this.light('RiverShine', { x: 0, y: 0 });
  }

  private passEvening(dt: number): void {
    if (evening.hour === null) return;
    evening.hour = Math.min(NIGHTFALL, evening.hour + ((NIGHTFALL - SUNSET) * dt) / EVENING_LASTS);
    const share = Math.max(0, (evening.hour - DUSK) / (NIGHTFALL - DUSK));
    for (const light of this.lights) light.opacity = 255 * share;
  }

  /** nobody else travels on the river meanwhile */
  private clearRiver(bClear: boolean): void {
    for (const actor of Object.values(live.world?.actorsMap ?? {}))
      if (actor.name === BOATS) actor.opacity = bClear ? 0 : 255;
  }

  private light(name: string, { x, y }: Vec2): void {
    assets.load(`game/prefabs/${name}`, 'template', (error, spec: Spec) => {
      if (error || !this.bPlaying || !this.isVailed()) return;
      const node = instantiate(spec);
      node.setPosition(x, y);
      node.opacity = 0;
      this.parent.addChild(node, SHINING);
      this.lights.push(node);
    });
  }

  /** everything is again as the template has it */
  private endScene(): void {
    this.bPlaying = false;
    this.clearRiver(false);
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
    const zoom = eye.scale * (mgrDirector.fullWidth / NARROW) ** NEARER;
    live.world?.watch({ x: this.x + eye.x, y: this.y + eye.y }, zoom);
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
