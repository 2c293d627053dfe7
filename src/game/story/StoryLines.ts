import { Label, Layout, SceneNode, type ScrollView } from '../../engine';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { Timer } from '../../zbframework/utils/Timer';
import { typedLetters } from './typedLetters';

const WIDTH = 370;
const ROW = 34;
/** seconds for each character */
const PACE = 0.05;

/** The column of a story in which line after line is typed out. */
export class StoryLines {
  private finish: (() => void) | null = null;

  /** `skipArea` lies over the text while a line runs; a tap on it shows the rest at once */
  constructor(
    private readonly scroll: ScrollView,
    private readonly skipArea: SceneNode,
  ) {
    skipArea.active = false;
  }

  play(text: string, color: number, done?: () => void): void {
    const node = new SceneNode('line');
    node.setSize(WIDTH, 0);
    node.setAnchor(0.5, 1);
    node.color = color;
    const label = node.addComponent(Label, {
      overflow: 'wrap',
      hanging: false,
      fontSize: 24,
      lineHeight: ROW,
      align: 'left',
    });
    label.text = text;
    const letters = typedLetters(label);
    label.text = '';
    this.scroll.content?.addChild(node);
    this.showNewest();
    mgrSound.play(SOUND.words);
    let shown = 0;
    const timer = Timer.callLoop(
      PACE,
      () => {
        if (shown >= letters.length) finish();
        else this.show(label, letters.slice(0, ++shown).join(''));
      },
      node,
    );
    const finish = () => {
      timer.stop();
      this.show(label, text);
      if (this.finish === finish) {
        this.finish = null;
        // before the next line starts: that one needs the area again
        this.skipArea.active = false;
      }
      done?.();
    };
    this.finish = finish;
    this.skipArea.active = true;
  }

  /** shows the running line as a whole */
  skip(): void {
    this.finish?.();
  }

  /** room below the last row, so that the first one in sight is never cut in half */
  private showNewest(): void {
    const { scroll } = this;
    const layout = scroll.content?.getComponent(Layout);
    if (!layout) return;
    layout.padding = 0;
    layout.arrange();
    const hidden = scroll.maxOffset.y;
    const top = hidden ? firstRowAfter(layout.node, hidden) : 0;
    layout.padding = [0, 0, 0, Math.max(0, top - hidden)];
    layout.arrange();
    scroll.scrollToBottom();
  }

  private show(label: Label, text: string): void {
    const { height } = label.node;
    label.text = text;
    if (label.node.height !== height) this.showNewest();
  }
}

/** the upper edge of the first row of text that lies wholly below a height, both measured from the column's top */
function firstRowAfter(column: SceneNode, height: number): number {
  for (const { y, height: length } of column.children) {
    const rows = Math.max(0, Math.ceil((height + y) / ROW));
    if (rows * ROW < length) return rows * ROW - y;
  }
  return height;
}
