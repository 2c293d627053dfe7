/*
 * Checks clips and particles on a test stage, where the tests give each frame its length in
 * seconds. Nodes are put on the canvas, frames are run, and the values on the nodes are compared
 * with those that the keys or speeds give. Clips are played both as tagged actions and by a
 * component that tells of itself through events.
 */
import { describe, expect, it } from 'vitest';
import { assets, type ClipData, FrameAnimation, instantiate, Particles, playClip, Sprite } from '../index';
import { TestStage } from '../test/TestStage';

const opening: ClipData = {
  duration: 0.2,
  nodes: {
    panel: {
      scale: [
        [0, 0.5],
        [0.2, 1],
      ],
      active: [[0.1, true]],
    },
  },
};

describe('clips', () => {
  it('run as tagged actions that show their first frame at once and tell their end', () => {
    const stage = new TestStage();
    const root = instantiate(
      <node>
        <node name="panel" active={false} />
      </node>,
    );
    stage.canvas.addChild(root);
    const panel = root.findDeep('panel')!;
    let ended = 0;
    root.run(
      playClip(opening, () => ended++),
      1,
    );
    expect([panel.scale, panel.active]).toEqual([0.5, false]);
    stage.frame(0.1);
    // Half of the 0.2 seconds has passed: 0.5 + 0.5 * 0.5 = 0.75, and the key for `active` at 0.1
    // is reached.
    expect([panel.scale, panel.active, ended]).toEqual([0.75, true, 0]);
    stage.frame(0.15);
    expect([panel.scale, ended]).toEqual([1, 1]);
    root.run(
      playClip(opening, () => ended++),
      1,
    );
    root.stopActions(1);
    stage.frame(1);
    // The second run set the scale back to 0.5 at once; stopping it by its tag doesn't call the
    // end, so `ended` stays 1.
    expect([panel.scale, ended]).toEqual([0.5, 1]);
  });

  it('play rows of pictures and tell what happens', () => {
    const stage = new TestStage();
    const node = instantiate(<sprite use={{ FrameAnimation: { frames: ['a', 'b'], fps: 10, loop: false } }} />);
    const log: string[] = [];
    node.on('animation', (event) => log.push(event));
    stage.canvas.addChild(node);
    const animation = node.getComponent(FrameAnimation)!;
    const sprite = node.getComponent(Sprite)!;
    expect(sprite.frame).toBe('a');
    stage.frame(0.15);
    expect(sprite.frame).toBe('b');
    animation.pause();
    // This second doesn't count: 0.15 + 0.1 goes on from before the pause and passes the end at
    // 0.2.
    stage.frame(1);
    animation.resume();
    stage.frame(0.1);
    expect(log).toEqual(['play', 'pause', 'resume', 'lastframe', 'finished']);
    animation.play();
    expect(sprite.frame).toBe('a');
  });

  it('begin with the one asked for last, whichever arrives first', async () => {
    const stage = new TestStage();
    assets.list.files = { 'clip/old': { type: 'clip', url: '200' }, 'clip/new': { type: 'clip', url: '50' } };
    // The url itself becomes the opacity, so the value shows which clip was used.
    assets.fetch = async (url) => ({ duration: 1, nodes: { '': { opacity: [[0, Number(url)]] } } });
    const node = instantiate(<node use={{ FrameAnimation: { clip: 'clip/old' } }} />);
    stage.canvas.addChild(node);
    const animation = node.getComponent(FrameAnimation)!;
    animation.clip = 'clip/new';
    animation.reset();
    animation.play();
    await stage.loaded();
    expect(node.opacity).toBe(50);
  });
});

describe('particles', () => {
  it('stay behind when the node moves, and take the node away after the last one', () => {
    const stage = new TestStage();
    assets.put('dust', 'frame', { path: 'dust', texture: null, width: 8, height: 8, entry: null });
    assets.put('puff', 'particle', { frame: 'dust', max: 5, life: 0.5, angle: 90, speed: 100 });
    const node = instantiate(<particles path="puff" autoRemove />);
    stage.canvas.addChild(node);
    const particles = node.getComponent(Particles)!;
    stage.frame(0.1);
    expect(particles.count).toBe(5);
    node.x = 30;
    stage.frame(0.1);
    // The node went 30 to the right, so seen from it the particle lies at -30; at angle 90, speed
    // 100 for 0.1 seconds gives 10 in y.
    expect([...particles.drawn.slice(0, 2)]).toEqual([-30, 10]);
    stage.run(1);
    expect(particles.count).toBe(0);
    // The node is taken from its parent, but not destroyed.
    expect([node.parent, node.isValid]).toEqual([null, true]);
  });
});
