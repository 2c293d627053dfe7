/*
 * Checks how texts are broken, balanced, shrunk and parsed, first through the bare layout
 * functions and then through components on a test stage. The expected values fit Chinese
 * characters as wide as the font size, so the cases can be worked out by counting. The edit box is
 * driven by taps, keys and typed text, and its events are compared as one ordered log.
 */
import { describe, expect, it } from 'vitest';
import { EditBox, instantiate, Label, RichText } from '../index';
import { TestStage } from '../test/TestStage';
import { balanceLines, breakLines } from './textLayout';

const style = { fontSize: 10, bold: false, spacing: 0 };
const lines = (text: string, width: number) => breakLines(text, style, width).map((line) => line.text);

describe('texts', () => {
  it('break between Chinese characters, not before punctuation or inside words that fit', () => {
    new TestStage();
    // The fourth character ends exactly at 40, and its comma is left out of the room that the
    // token needs, so both stay.
    expect(lines('一二三四，五六', 40)).toEqual(['一二三四，', '五六']);
    expect(lines('去 market 看看', 40)).toEqual(['去 ', 'market ', '看看']);
    // The opening quote is one token with the character after it: 30 + 20 is more than 40, so both
    // move on.
    expect(lines('他说：“你好”', 40)).toEqual(['他说：', '“你好”']);
    // one mark may hang over the edge, more take their character along
    expect(lines('一二三四！！！五', 40)).toEqual(['一二三', '四！！！', '五']);
    // but not dots, whose ink reaches the very end
    expect(lines('一二三四…', 40)).toEqual(['一二三', '四…']);
    expect(lines('三！', 10)).toEqual(['三！']);
    expect(lines('abcdefghijkl', 30)).toEqual(['abcde', 'fghij', 'kl']);
    // An empty paragraph has no tokens and still gives a line.
    expect(lines('一\n\n二', 40)).toEqual(['一', '', '二']);
  });

  it('leave no character alone where their lines are of like length, and break after a mark or a word that is near', () => {
    const balanced = (text: string, width: number) => balanceLines(text, style, width).map((line) => line.text);
    // Free room is priced by its square, in characters. The first text split 5 + 7 costs 25 + 9
    // and nothing more after the comma; 6 + 6 would cost 32 and at least 12 for a break without a
    // mark.
    const cases: [text: string, ...lines: string[]][] = [
      ['街上的灯，全是他修好的。', '街上的灯，', '全是他修好的。'],
      ['这条街上的灯都是他修的。', '这条街上的灯', '都是他修的。'],
      ['今晚的星星，比昨天多三颗。', '今晚的星星，', '比昨天多三颗。'],
      ['床这么软，可能是云做的。', '床这么软，', '可能是云做的。'],
      ['好，今天我们一起去钓一条大鱼吧。', '好，今天我们一起去', '钓一条大鱼吧。'],
      ['咱们本行的算盘只用来按摩。', '咱们本行的算盘', '只用来按摩。'],
      ['短的。', '短的。'],
      ['头一行\n这条街上的灯都是他修的。', '头一行', '这条街上的灯', '都是他修的。'],
      ['一二三四五六七八九十，', '一二三四五六七八九十，'],
    ];
    for (const [text, ...lines] of cases) expect(balanced(text, 100)).toEqual(lines);
    // words that have to break inside stay as they are
    expect(balanced('abcdefghijklmnopqrstuvwxyz', 100)).toEqual(lines('abcdefghijklmnopqrstuvwxyz', 100));
  });

  it('tell the node its size at once', () => {
    const stage = new TestStage();
    const node = instantiate(<label fontSize={10} lineHeight={12} overflow="wrap" width={40} text="" />);
    stage.canvas.addChild(node);
    const label = node.getComponent(Label)!;
    label.text = '一二三四五';
    // Five characters at width 40 take two lines of 12, and no frame has to pass first.
    expect(node.height).toBe(24);
    label.overflow = 'shrink';
    label.fontSize = 20;
    label.lineHeight = 24;
    node.setSize(54, 24);
    label.text = '一二三';
    expect(label.drawnSize).toBe(18);
    // nobody can read what is smaller than 16
    label.text = '一二三四五';
    // Five characters would need size 10.8; at 16 two of them and the dots take 48 of the 54.
    expect([label.drawnSize, label.lines.map(({ text }) => text)]).toEqual([16, ['一二…']]);
  });

  it('shrink to the room that an icon leaves them in a line of fixed length', () => {
    const stage = new TestStage();
    const line = instantiate(
      <layout width={100} height={30} grow={false} spacing={4}>
        <node width={20} height={20} active={false} />
        <label fontSize={24} text="一二三四" />
      </layout>,
    );
    stage.canvas.addChild(line);
    const label = line.children[1].getComponent(Label)!;
    expect(label.drawnSize).toBe(24);
    line.children[0].active = true;
    stage.run(0.1);
    // The icon takes 20 and the spacing 4, which leaves 76 for four characters: 19 each. Without
    // it 96 of 100 were enough for size 24.
    expect([label.drawnSize, label.node.width]).toEqual([19, 76]);
  });

  it('read markup, and leave what is no markup', () => {
    const stage = new TestStage();
    const node = instantiate(
      <richtext
        fontSize={10}
        maxWidth={60}
        text="得<color=#ff8800>三<b>十</b></c>元<size=20>大</size>a<b <br/><img=coin>"
      />,
    );
    stage.canvas.addChild(node);
    const text = node.getComponent(RichText)!;
    // A picture has no text, so its icon name takes that column.
    const told = text.pieces.map(({ text, icon, color, fontSize, bold }) => [text || icon, color, fontSize, bold]);
    expect(told).toEqual([
      ['得', -1, 10, false],
      ['三', 0xff8800, 10, false],
      ['十', 0xff8800, 10, true],
      ['元', -1, 10, false],
      ['大', -1, 20, false],
      ['a<b ', -1, 10, false],
      ['coin', -1, 10, false],
    ]);
  });
});

describe('edit box', () => {
  it('takes what fits, keeps the keys for itself, and shows its placeholder', () => {
    const stage = new TestStage();
    const node = instantiate(<editbox width={200} height={40} maxLength={3} placeholder="名字" />);
    stage.canvas.addChild(node);
    const box = node.getComponent(EditBox)!;
    const log: string[] = [];
    for (const type of ['editbegan', 'textchanged', 'editended']) node.on(type, () => log.push(type));
    stage.root.on('keydown', (key) => log.push(key));
    const key = () => stage.key('keydown', 'a', { ctrl: false, alt: false, shift: false });
    const shown = () => node.getComponentInChildren(Label)!.text;
    expect(shown()).toBe('名字');
    stage.tapNode(node);
    key();
    // The line break becomes a space that counts towards the limit of three, so the emoji find no
    // room.
    box.type('小\n明🐟👍');
    expect([box.text, shown()]).toEqual(['小 明', '小 明']);
    box.submit();
    key();
    // The first key was pressed during editing and does not reach the root.
    expect(log).toEqual(['editbegan', 'textchanged', 'editended', 'a']);
    box.text = '';
    expect(log.length).toBe(4);
  });
});
