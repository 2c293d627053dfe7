/*
 * Turns a compact table of effects into prefab trees, once, when the module loads. Small helpers
 * fill in records that state only what differs from the defaults; template then makes each record
 * a root node with a child called "picture" and one particle node for each particle name. The
 * finished trees are exported under their prefab paths. Because the table is typed by the
 * animation ids, leaving one out is a type error.
 */
import { jsx, type Spec } from '../../../src/engine/jsx-runtime';
import type { AnimNodeId } from '../../schema/ids';

/** The frame animations of the game: a picture that moves, particles, or both. "2d/anim_node/" + id. */
interface Effect {
  /**
   * A bare name without folder, like clip and particles; template puts "2d/effect/", "2d/clip/" or
   * "2d/particle/" in front.
   */
  picture?: string;
  clip?: string;
  particles?: string | string[];
  /**
   * Applies to the whole effect, particles included, since it is set on the root. A negative value
   * mirrors the effect.
   */
  scale?: number;
  /**
   * From 0 to 255, not a fraction; full when left out.
   */
  opacity?: number;
  /** pieces of the picture that the clip moves by name */
  parts?: Spec[];
}

/**
 * The extras are spread last, so they win over the first two arguments.
 */
const moving = (picture: string, clip: string, more: Partial<Effect> = {}): Effect => ({ picture, clip, ...more });
/**
 * Without extras there is no picture and no clip, only particles. 168_fightsmoke01 shows how to
 * add both.
 */
const flying = (particles: string | string[], more: Partial<Effect> = {}): Effect => ({ particles, ...more });

/**
 * For parts whose frame lies in 2d/effect; the float of 168_waterring_03 comes from another folder
 * and so calls jsx directly. The extras win over the rest: the crow's wing passes anchorY 0.1,
 * which puts its pivot near its lower edge.
 */
const sprite = (name: string, frame: string, x: number, y: number, more: object = {}): Spec =>
  jsx('sprite', { name, frame: `2d/effect/${frame}`, x, y, ...more });

const heads = (scale: number) => moving('face', 'swing', { scale });
/**
 * Adds small stars to each shout; 168_fightnote_01 shouts without them and therefore uses moving.
 */
const words = (picture: string) => moving(picture, 'shout', { particles: 'starsSmall' });

/** the trail of flying coins has a file of its own */
const effects: Record<Exclude<AnimNodeId, 'streak'>, Effect> = {
  '131_shubiao_dianji': moving('ringFull', 'click', { scale: 0.8 }),
  '156_button_01': moving('light', 'pulse'),
  '156_button_02': moving('rays', 'spin', { opacity: 190 }),
  '156_change_all': moving('ringFull', 'bigRing', { scale: 2 }),
  '156_head01': heads(1),
  '156_head02': heads(1.1),
  '156_head03': heads(0.9),
  '156_head04': heads(1),
  '156_head05': heads(1.1),
  '156_head06': heads(0.9),
  '156_head07': heads(1),
  '156_head08': heads(1.1),
  '156_head09': heads(0.9),
  '156_head10': heads(1),
  '156_head11': heads(1.1),
  '156_speedline': moving('line', 'rush', { scale: 1.4 }),
  '164_skill_as': moving('lightViolet', 'pulse', { particles: 'stars', scale: 1.6 }),
  '164_skill_dgl': moving('light', 'pulse', { particles: 'starsSmall', scale: 1.6 }),
  '164_skill_yw': moving('lightRed', 'pulse', { particles: 'stars', scale: 1.6 }),
  '164_twys_skill': moving('rays', 'spin', { particles: 'stars' }),
  '164_zi_twys': words('fightWords'),
  '164_zi_zmyf': words('fightWords'),
  '168_arrow01': moving('arrow', 'point'),
  '168_ddz_fj': words('plane'),
  '168_ddz_ld': words('pairs'),
  '168_ddz_sz': words('straight'),
  '168_ddz_wz': words('kings'),
  '168_ddz_zd': words('bomb'),
  '168_fightnote_01': moving('fightWords', 'shout'),
  '168_fightnote_02': moving('stun', 'pop'),
  '168_fightsmoke01': flying('dust', { picture: 'dust', clip: 'puff' }),
  '168_fire': moving('fire', 'flicker'),
  '168_firetrail_01': flying('fireTrail'),
  '168_firetrail_02': flying('fireTrail', { scale: 1.3 }),
  '168_firetrail_03': flying('fireTrail', { scale: 1.6 }),
  '168_firetrail_04': flying('fireTrail', { scale: 2 }),
  '168_ui_head': heads(1.2),
  '168_ui_mhs': moving('rays', 'spin', { particles: 'stars' }),
  '168_newstar_01': moving('star', 'pop', { scale: 1.6, particles: 'starsSmall' }),
  '168_noise': moving('noise', 'pulse'),
  '168_portal_01': moving('portal', 'spinFast'),
  '168_portal_02': moving('portal', 'spin', { scale: 1.3 }),
  '168_radar': moving('radar', 'spinFast'),
  '168_radarring_01': moving('ringFull', 'ring', { scale: 2 }),
  '168_ray_01': moving('rays', 'spin'),
  '168_ray_02': moving('rays', 'spin', { scale: 1.3 }),
  '168_ray_03': moving('rays', 'spin', { scale: 1.6 }),
  '168_ray_04': moving('rays', 'spin', { scale: 2 }),
  '168_ray_05': moving('light', 'pulse', { scale: 2.4 }),
  '168_light_rain': flying(['rainRings', 'lightRain']),
  '168_rian': flying(['rainRings', 'rain']),
  '168_ribbon_01': flying('confetti'),
  '168_ribbon_02': flying('confetti', { scale: 1.2 }),
  '168_role_star': flying('stars'),
  '168_sawdust_01': flying('chips'),
  '168_darksmoke01': flying('smokeDark'),
  '168_smoke01': flying('smoke'),
  '168_smoke02': flying('smoke', { scale: 1.3 }),
  '168_smoke03': flying('dust'),
  '168_smoke04': moving('smoke', 'puff'),
  '168_snow01': flying('snow'),
  '168_snow02': flying('lightSnow'),
  '168_speed': moving('line', 'rush'),
  '168_speedline_01': moving('line', 'rush', { scale: 1.8 }),
  '168_star_01': moving('star', 'pulse'),
  '168_stun': moving('stun', 'swing'),
  '168_waterparticle': flying('splash', { picture: 'ring', clip: 'ringOnce' }),
  '168_waterring_01': moving('ring', 'ring', { scale: 0.7 }),
  '168_waterring_01_once': moving('ring', 'ringOnce', { scale: 0.7 }),
  '168_waterring_02': moving('ring', 'ring'),
  '168_waterring_03': {
    clip: 'bite',
    particles: 'splash',
    parts: [
      sprite('ring', 'ring', 0, 0),
      jsx('sprite', { name: 'float', frame: '2d/people/rod/float', scale: 1.7 }),
      sprite('sign', 'bite', 0, 70),
    ],
  },
  '168_waterwave01': moving('wave', 'float'),
  water: moving('waterLight', 'float'),
  '168_wave01': moving('waterLight', 'blink'),
  '168_yezi_01': flying('leaf'),
  '168_yezi_02': flying('leaf', { scale: 1.2 }),
  '168_yezi_03': flying('leafGreen'),
  '168_yezi_04': flying('leafGreen', { scale: 1.2 }),
  '168_yezi_05': flying('petal'),
  '168_yezi_06': flying('petal', { scale: 1.2 }),
  '168_yezi_07': flying('leaf', { scale: 1.4 }),
  '518_pingmu': moving('lightRed', 'blink', { scale: 8 }),
  '518_pingmu2': moving('lightViolet', 'blink', { scale: 8 }),
  '518_yanjing': moving('eye', 'pulse'),
  '81_gift_lh': flying('confetti', { picture: 'rays', clip: 'spin' }),
  bark: moving('bark', 'pulse'),
  barkRvert: moving('bark', 'pulse', { scale: -1 }),
  crow: {
    clip: 'crow',
    parts: [
      jsx('node', {
        name: 'crow',
        children: [sprite('', 'crow', 0, 0), sprite('wing', 'crowWing', 8, 2, { anchorY: 0.1 })],
      }),
      sprite('dots', 'dots', 72, -6),
    ],
  },
  noise: moving('noise', 'blink'),
};

function template(id: string, { picture, clip, particles = [], scale = 1, opacity = 255, parts = [] }: Effect): Spec {
  // Order matters: the picture node comes first, the particles after it.
  const children: Spec[] = [];
  // The animation component is attached even when the effect names no clip, as with 168_snow01, so
  // the picture node has it in each template.
  const use = { FrameAnimation: { clip: clip ? `2d/clip/${clip}` : '' } };
  // Either a picture or parts: parts given beside a picture are dropped. Both branches call the
  // node "picture", so it is found under the same name either way.
  if (picture) children.push(jsx('sprite', { name: 'picture', frame: `2d/effect/${picture}`, use }));
  else children.push(jsx('node', { name: 'picture', use, children: parts }));
  // Takes one name or a list: 'snow' becomes ['snow'], the two names of 168_light_rain stay two,
  // and the default empty list flattens to nothing.
  for (const name of [particles].flat()) children.push(jsx('particles', { name, path: `2d/particle/${name}` }));
  // Only the width keeps its sign. barkRvert has scale -1 and gets scaleX -1 and scaleY 1, a
  // mirror image; without Math.abs it would also stand on its head.
  return jsx('node', { name: id, scaleX: scale, scaleY: Math.abs(scale), opacity, children });
}

const templates: Record<string, Spec> = {};
// The key carries the folder, while the root node is named by the bare id.
for (const [id, effect] of Object.entries(effects)) templates[`2d/anim_node/${id}`] = template(id, effect);
export default templates;
