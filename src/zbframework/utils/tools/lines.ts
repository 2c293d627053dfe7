import { Label, SceneNode } from '../../../engine';
import { Timer } from '../Timer';

function lineNode(fontSize: number, node = new SceneNode()): Label {
  const label = node.getComponent(Label) ?? node.addComponent(Label);
  label.overflow = 'none';
  label.fontSize = fontSize;
  label.lineHeight = fontSize + 2;
  label.align = 'left';
  return label;
}

/** A text as one label a line, none wider than `maxWidth`. Takes the given nodes first, then makes new ones. */
export function getLabelArr(
  maxWidth: number,
  text: string,
  fontSize: number,
  reuse: readonly SceneNode[] = [],
): SceneNode[] {
  const lines: SceneNode[] = [];
  let rest = text;
  do {
    const label = lineNode(fontSize, reuse[lines.length]);
    let length = 0;
    do {
      length++;
      label.text = rest.slice(0, length);
    } while (length < rest.length && label.textWidth <= maxWidth);
    if (label.textWidth > maxWidth && length > 1) label.text = rest.slice(0, --length);
    label.overflow = 'shrink';
    lines.push(label.node);
    rest = rest.slice(length);
  } while (rest);
  return lines;
}

/** Types the lines out, one character each `interval` seconds, and calls back after the last. */
export function playLabelArr(nodes: readonly SceneNode[], interval: number, done?: () => void): Timer {
  const texts = nodes.map((node) => node.getComponent(Label)?.text ?? '');
  let line = 0;
  let shown = 0;
  return Timer.callLoop(
    interval,
    (timer) => {
      const node = nodes[line];
      // the lines may have been closed in the middle of the text
      if (!node?.isValid) {
        timer.stop();
        if (!node) done?.();
        return;
      }
      node.active = true;
      if (shown < texts[line].length) {
        const label = node.getComponent(Label);
        if (label) label.text = texts[line].slice(0, ++shown);
      } else {
        line++;
        shown = 0;
      }
    },
    true,
  );
}
