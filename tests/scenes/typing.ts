/*
 * Shows one edit box limited to four characters and writes its events, with the text at that
 * moment, and the keys reaching the stage root into one global list, in order.
 */
import { EditBox, SceneNode, type Stage } from '../../src/engine';

export const engineOnly = true;

export default function typing(stage: Stage): void {
  const node = new SceneNode('name');
  node.setSize(300, 60);
  node.addComponent(EditBox, { maxLength: 4, placeholder: '名字' });
  stage.canvas.addChild(node);
  const heard: string[] = [];
  for (const type of ['editbegan', 'textchanged', 'editreturn', 'editended']) {
    node.on(type, (box: EditBox) => heard.push(`${type} ${box.text}`));
  }
  stage.root.on('keydown', (key: string) => heard.push(`key ${key}`));
  Object.assign(globalThis, { heard });
}
