import { describe, expect, it } from 'vitest';
import { instantiate, ref } from '../index';
import { TestStage } from '../test/TestStage';
import { Layout } from './Layout';
import { ScrollView } from './ScrollView';

describe('scroll view', () => {
  const build = (props: object = {}) => {
    const stage = new TestStage();
    const node = instantiate(
      <scrollview name="list" width={400} height={300} {...props}>
        <mask width={400} height={300}>
          <layout name="content" direction="vertical" anchorY={1} width={400} spacing={10}>
            {Array.from({ length: 10 }, (_, i) => (
              <node name={`cell${i}`} width={400} height={90} />
            ))}
          </layout>
        </mask>
      </scrollview>,
    );
    stage.canvas.addChild(node);
    const log: string[] = [];
    for (const cell of node.findDeep('content')!.children) {
      cell.on('touchstart', (touch) => touch.stopPropagation());
      for (const type of ['touchend', 'touchcancel']) cell.on(type, () => log.push(`${cell.name} ${type.slice(5)}`));
    }
    return { stage, node, log, view: node.getComponent(ScrollView)!, content: node.findDeep('content')! };
  };

  it('starts at the top and scrolls under cells that stop their touches', () => {
    const { stage, node, log, view, content } = build();
    expect(view.maxOffset.y).toBe(690);
    expect(content.y).toBe(150);
    stage.tap(288, 512 + 100);
    expect(log).toEqual(['cell0 end']);
    stage.drag(288, 450, 288, 550);
    expect(log).toEqual(['cell0 end', 'cell2 cancel']);
    expect(view.offset.y).toBeGreaterThan(80);
    const before = view.offset.y;
    stage.run(3);
    expect(view.offset.y).toBeGreaterThan(before + 20);
    expect(view.moving).toBe(false);
    const events: string[] = [];
    for (const type of ['bouncebottom', 'scrollended']) node.on(type, () => events.push(type));
    view.scrollToBottom();
    stage.drag(288, 450, 288, 600);
    expect(view.offset.y).toBeGreaterThan(690);
    stage.run(2);
    expect(view.offset.y).toBe(690);
    expect(events).toEqual(['bouncebottom', 'scrollended']);
  });

  it('leaves the cells their touches when told so, and stands still when it may not be dragged', () => {
    const { stage, log, view } = build({ cancelChildren: false });
    stage.drag(288, 450, 288, 500);
    expect(log).toEqual(['cell2 end']);
    expect(view.offset.y).toBeGreaterThan(30);
    view.scrollToTop();
    view.draggable = false;
    stage.drag(288, 450, 288, 500);
    expect(view.offset.y).toBe(0);
  });

  it('jumps to the bottom right after the content has grown', () => {
    const { view, content } = build();
    content.addChild(instantiate(<node width={400} height={200} />));
    view.scrollToBottom();
    expect(view.offset.y).toBe(900);
  });
});

describe('layout', () => {
  it('is arranged with its inner layouts inside the attaching call and follows changes before drawing', () => {
    const stage = new TestStage();
    const root = instantiate(
      <layout direction="vertical" width={200} spacing={5} padding={[10, 20, 10, 30]}>
        <label name="text" overflow="wrap" width={100} fontSize={20} lineHeight={30} text="一二三四五六七八" />
        <layout name="row" spacing={4} height={40}>
          <node name="a" width={50} height={40} />
          <node name="b" width={30} height={40} active={false} />
          <node name="c" width={20} height={40} />
        </layout>
      </layout>,
    );
    stage.canvas.addChild(root);
    expect(root.height).toBe(20 + 60 + 5 + 40 + 30);
    const row = root.findDeep('row')!;
    expect(row.width).toBe(74);
    expect(row.children.map((child) => child.x)).toEqual([-12, 0, 27]);
    row.findDeep('b')!.active = true;
    stage.frame(0.1);
    expect(row.width).toBe(108);
    root.findDeep('text')!.width = 60;
    stage.frame(0.1);
    expect(root.height).toBe(20 + 90 + 5 + 40 + 30);
  });

  it('fills rows of a grid', () => {
    const stage = new TestStage();
    const grid = instantiate(
      <layout direction="grid" width={100} spacing={10}>
        {[1, 2, 3, 4].map(() => (
          <node width={40} height={20} />
        ))}
      </layout>,
    );
    stage.canvas.addChild(grid);
    expect(grid.getComponent(Layout)).not.toBeNull();
    expect(grid.height).toBe(50);
    expect(grid.children.map(({ x, y }) => [x, y])).toEqual([
      [-30, 15],
      [20, 15],
      [-30, -15],
      [20, -15],
    ]);
  });
});

describe('others', () => {
  it('finds references of a template', () => {
    const stage = new TestStage();
    const node = instantiate(
      <slider width={200} height={20} handle={ref('knob')}>
        <node name="knob" width={20} height={20} />
      </slider>,
    );
    stage.canvas.addChild(node);
    let value = 0;
    node.on('slide', (slider) => (value = slider.progress));
    stage.tap(288 + 50, 512);
    expect(value).toBe(0.75);
    expect(node.findDeep('knob')!.x).toBe(50);
  });
});
