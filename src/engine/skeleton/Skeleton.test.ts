/*
 * Tests the skeleton with a small figure of three bones and two slots on a test stage. build sets
 * mixTime to 0, so that poses change at once unless a case asks for a fade. The cases let time
 * run, then compare logs of events and callbacks, bone angles, pictures or matrices. `pictures`
 * refreshes before it reads, because a pose is only worked out on demand.
 */
import { describe, expect, it } from 'vitest';
import { assets } from '../assets/Assets';
import { SceneNode } from '../core/SceneNode';
import { TestStage } from '../test/TestStage';
import { Skeleton } from './Skeleton';
import type { SkeletonData } from './SkeletonData';

/**
 * "turn" has a single key, so the body stands at 90 degrees throughout. The coat skin knows
 * nothing for the hand, whose rod has to come from the default skin.
 */
const figure: SkeletonData = {
  width: 60,
  height: 120,
  bones: [{ name: 'root' }, { name: 'body', parent: 'root', y: 30 }, { name: 'arm', parent: 'body', x: 10, y: 20 }],
  slots: [
    { name: 'body', bone: 'body', attachment: 'plain' },
    { name: 'hand', bone: 'arm' },
  ],
  skins: {
    default: { body: { plain: { frame: 'shirt' } }, hand: { rod: { frame: 'rod', x: 5 } } },
    coat: { body: { plain: { frame: 'coat' } } },
  },
  animations: {
    idle: { duration: 1 },
    turn: { duration: 1, bones: { body: { angle: [[0, 90, 'step']] } } },
    take: {
      duration: 0.5,
      bones: {
        arm: {
          angle: [
            [0, 0, 'linear'],
            [0.5, 90],
          ],
        },
      },
      slots: { hand: { attachment: [[0.25, 'rod']] } },
      events: [[0.25, 'grab']],
    },
  },
};

function build() {
  const stage = new TestStage();
  for (const path of ['shirt', 'coat', 'rod']) {
    // the frames are there beforehand, so pictures show without waiting for a load
    assets.put(path, 'frame', { path, texture: null, width: 20, height: 20, entry: null });
  }
  const node = new SceneNode('figure');
  stage.canvas.addChild(node);
  const skeleton = node.addComponent(Skeleton, { data: figure, mixTime: 0 });
  const pictures = () => {
    skeleton.refresh();
    return skeleton.pictures.map((picture) => picture?.path ?? null);
  };
  return { stage, node, skeleton, pictures };
}

describe('skeleton', () => {
  it('ends a one-shot once, holds its last frame, and drops the callback of a replaced request', () => {
    const { stage, node, skeleton, pictures } = build();
    const log: string[] = [];
    node.on('skeletonevent', (name) => log.push(name));
    skeleton.play('take', false, () => log.push('lost'));
    stage.run(0.1);
    skeleton.play('idle', true, () => log.push('idle'));
    skeleton.play('take', false, () => log.push('first'));
    stage.run(0.1);
    // the same animation goes on, its end now belongs to the later request
    skeleton.play('take', false, () => log.push('second'));
    // 0.1 + 0.35 = 0.45 seconds: past the event at 0.25, short of the end at 0.5
    stage.run(0.35);
    expect(log).toEqual(['grab']);
    stage.run(2);
    expect(log).toEqual(['grab', 'second']);
    expect([skeleton.animation, skeleton.finished]).toEqual(['take', true]);
    expect(pictures()).toEqual(['shirt', 'rod']);
    expect(skeleton.attachedNode('arm')!.angle).toBe(90);
    // after its end the same animation starts from 0 again, so its event comes a second time
    skeleton.play('take', false, () => log.push('again'));
    stage.run(0.6);
    expect(log).toEqual(['grab', 'second', 'grab', 'again']);
  });

  it('tells every event once a round', () => {
    const { stage, node, skeleton } = build();
    const log: string[] = [];
    node.on('skeletonevent', (name) => log.push(name));
    skeleton.data = {
      ...figure,
      animations: {
        step: {
          duration: 0.25,
          events: [
            [0, 'left'],
            [0.01, 'right'],
          ],
        },
      },
    };
    skeleton.play('step');
    // Eight frames make four rounds of 0.25 seconds. Every second frame ends a round at exactly 0,
    // which tells "left" at once and "right" a frame later; the last "left" opens the fifth round.
    for (let i = 0; i < 8; i++) stage.frame(0.125);
    expect(log.join(' ')).toBe('left right left right left right left right left');
  });

  it('may start the next animation from the end of the last, and plays an unknown one to its end', () => {
    const { stage, skeleton } = build();
    const log: string[] = [];
    // the figure has no "wave": its length counts as 0, so the first update ends it
    skeleton.play('wave', false, () => {
      log.push('waved');
      skeleton.play('idle');
    });
    stage.run(0.1);
    expect(log).toEqual(['waved']);
    // "idle" was started inside the callback, and the end of "wave" must not mark it as finished
    expect([skeleton.animation, skeleton.finished]).toEqual(['idle', false]);
  });

  it('fades from the present pose, the short way round', () => {
    const { stage, skeleton } = build();
    const body = skeleton.attachedNode('body')!;
    skeleton.play('turn');
    stage.run(0.1);
    expect(body.angle).toBe(90);
    // a time set for this pair goes before the mixTime of 0
    skeleton.setMix('turn', 'idle', 0.2);
    skeleton.play('idle');
    stage.run(0.1);
    // half of the 0.2 seconds is over, so the angle is halfway from 90 to 0
    expect(body.angle).toBeCloseTo(45);
    stage.run(0.15);
    expect(body.angle).toBe(0);
  });

  it('hangs nodes on bones, nested like them, in templates too', () => {
    const { stage, node, skeleton } = build();
    skeleton.play('turn');
    stage.run(0.1);
    const arm = skeleton.attachedNode('arm')!;
    expect(node.find('ATTACHED_NODE_TREE/ATTACHED_NODE:root/ATTACHED_NODE:body/ATTACHED_NODE:arm')).toBe(arm);
    const hat = new SceneNode('hat');
    arm.addChild(hat);
    // The arm's 10, 20 turned by the body's 90 degrees is −20, 10; the body's height of 30 makes
    // it −20, 40.
    const at = node.toWorld(-20, 40);
    expect(hat.toWorld(0, 0)).toEqual({ x: expect.closeTo(at.x), y: expect.closeTo(at.y) });
    const copy = node.clone();
    stage.canvas.addChild(copy);
    stage.run(0.1);
    // the hat's parent is the arm, and the arm's parent is the body, which "turn" holds at 90
    expect(copy.findDeep('hat')!.parent!.parent!.angle).toBe(90);
  });

  it('dresses by skins and slots; what was chosen outlives animations', () => {
    const { stage, skeleton, pictures } = build();
    expect(pictures()).toEqual(['shirt', null]);
    // the data have no skin called "normal"; such a name is passed over
    skeleton.setSkin('normal', 'coat');
    skeleton.setAttachment('hand', 'rod');
    expect(pictures()).toEqual(['coat', 'rod']);
    skeleton.play('take', false);
    stage.run(0.1);
    // at 0.1 the animation hasn't brought its own rod yet, so this one is the chosen one
    expect(pictures()).toEqual(['coat', 'rod']);
    skeleton.setAttachment('hand', null);
    stage.run(1);
    // the animation's rod has been due since 0.25, yet the chosen null still wins
    expect(pictures()).toEqual(['coat', null]);
    // the bone stands at 10, 50 and is turned by 90 degrees
    skeleton.setAttachment('hand', 'rod');
    skeleton.refresh();
    // The first six numbers belong to the body's slot. The rod's offset of 5 along x points up
    // after the turn, hence 55.
    expect([...skeleton.matrices.slice(6)].map(Math.round)).toEqual([0, 1, -1, 0, 10, 55]);
  });

  it('keeps requests until the data arrive', () => {
    const { stage } = build();
    const late = new SceneNode('late');
    const skeleton = late.addComponent(Skeleton);
    stage.canvas.addChild(late);
    let ended = 0;
    skeleton.setAttachment('hand', 'rod');
    skeleton.play('take', false, () => ended++);
    stage.run(1);
    // without data no time passes for the animation, so its end can't come
    expect(ended).toBe(0);
    skeleton.data = figure;
    // "take" starts from 0 when the data come, and 0.6 seconds are enough for its 0.5
    stage.run(0.6);
    expect(ended).toBe(1);
  });
});
