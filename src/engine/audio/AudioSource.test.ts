/*
 * Checks how AudioSource starts, restarts and ends a clip, while stage.run moves the time.
 */
import { expect, test } from 'vitest';
import { SceneNode } from '../core/SceneNode';
import { TestStage } from '../test/TestStage';
import { AudioClip } from './AudioClip';
import { AudioSource } from './AudioSource';

function source(seconds: number, loop = false) {
  const stage = new TestStage();
  const node = new SceneNode('speaker');
  stage.canvas.addChild(node);
  const clip = new AudioClip('tap', { score: {} });
  // Set by hand, since the empty score gives no length.
  clip.seconds = seconds;
  const ended: string[] = [];
  node.on('soundended', () => ended.push('ended'));
  return { stage, node, ended, audio: node.addComponent(AudioSource, { clip, loop }) };
}

test('an effect plays to its end, once', () => {
  const { stage, audio, ended } = source(0.5);
  audio.play();
  stage.run(0.4);
  expect(audio.playing).toBe(true);
  // Playing again stops the first voice and moves the end from 0.5 to 0.9, so it still plays at
  // 0.8 and is over at 1.0, with one event.
  audio.play();
  stage.run(0.4);
  expect(audio.playing).toBe(true);
  stage.run(0.2);
  expect([audio.playing, ended]).toEqual([false, ['ended']]);
});

test('music plays until it is stopped or its node goes', () => {
  const { stage, node, audio, ended } = source(0.5, true);
  audio.play();
  stage.run(3);
  expect(audio.playing).toBe(true);
  // Stopping clears the voice without reporting an end, hence no event.
  node.destroy();
  expect([audio.playing, ended]).toEqual([false, []]);
});
