import { cfg } from '../../../cfg';
import {
  type Action,
  assets,
  call,
  delay,
  host,
  Label,
  parallel,
  type SceneNode,
  type Spec,
  Sprite,
  sequence,
  tween,
  type Vec2,
} from '../../../engine';
import { Tools } from '../../../zbframework/utils/Tools';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import { addCopy } from './OverlayPool';

/** seconds of real time between two tips */
const INTERVAL = 1.5;
/** less than this is written as 0.0 */
const LEAST = 0.05;
const MONEY_HEIGHT = 100;
const PROGRESS_HEIGHT = 50;
const GAIN = 0x34b83c;
const LOSS = 0xc82b2b;
/** seconds of real time between two changes of the figure's state, and how each comes over its head */
const STATE_INTERVAL = 0.5;
const BETTER = { height: 30, way: 30 };
const WORSE = { height: 20, way: -30 };

interface Change {
  itemId: number;
  amount: number;
}

/** What is shown over the figure's head: money that came or went, how it feels, and how far a meal has got. */
export class FigureTips {
  /** tip → its height over the figure */
  private readonly tips = new Map<LogicNode, number>();
  private readonly queue: Change[] = [];
  private lastTime = -INTERVAL;
  /** marks that wait for their turn: their first child rises or sinks, and they are gone */
  readonly goodTipNodeList: SceneNode[] = [];
  readonly badTipNodeList: SceneNode[] = [];
  private lastStateTime = -STATE_INTERVAL;
  private readonly progress: LogicNode;

  constructor(
    private readonly tree: LogicNode,
    private readonly money: Spec | null,
    progress: Spec | null,
  ) {
    this.progress = this.add(progress, PROGRESS_HEIGHT);
    this.progress.opacity = 0;
  }

  /** changes of one item become one tip while they wait */
  queueChange(itemId: number, amount: number): void {
    const waiting = this.queue.find((change) => change.itemId === itemId);
    if (waiting) waiting.amount += amount;
    else this.queue.push({ itemId, amount });
  }

  update(): void {
    this.showNextState();
    if (!this.queue.length || DialogBase.hasDialogExists()) return;
    const now = host.uptime();
    if (now - this.lastTime < INTERVAL) return;
    const change = this.queue.shift() as Change;
    // what came and went again is nothing to tell
    if (Math.abs(change.amount) < LEAST) return;
    this.lastTime = now;
    this.showChange(change);
  }

  private showNextState(): void {
    const now = host.uptime();
    if (now - this.lastStateTime < STATE_INTERVAL) return;
    this.lastStateTime = now;
    const good = this.goodTipNodeList.shift();
    const mark = good ?? this.badTipNodeList.shift();
    if (!mark) return;
    const { height, way } = good ? BETTER : WORSE;
    const tip = this.lay(new LogicNode(mark, this.tree.realNode, this.tree), height);
    const [moving] = tip.children;
    this.play(tip, moving && [tween(moving, 0.5, { y: moving.y + way }), tween(moving, 0.5, { opacity: 0 })]);
  }

  place({ x, y }: Vec2): void {
    for (const [tip, height] of this.tips) {
      tip.x = x;
      tip.y = y + height;
    }
  }

  playProgress(): void {
    const { progress } = this;
    const fill = progress.getChildByName('eatProgress')?.getComponent(Sprite);
    if (fill) {
      fill.fillRange = 0;
      this.run(tween(fill, 1.3, { fillRange: 1 }));
    }
    this.run(sequence(tween(progress, 0.25, { opacity: 255 }), delay(1), tween(progress, 0.25, { opacity: 0 })));
  }

  private showChange({ itemId, amount }: Change): void {
    const tip = this.add(this.money, MONEY_HEIGHT);
    const icon = Tools.findChild(tip, 'bg/layout/money')?.getComponent(Sprite);
    if (icon) showIcon(icon, cfg.get_item_template_db(itemId)?.icon ?? '');
    const label = Tools.findChild(tip, 'bg/layout/label')?.getComponent(Label);
    if (label) {
      label.text = `${amount > 0 ? '+' : ''}${amount.toFixed(1)}`;
      label.node.color = amount > 0 ? GAIN : LOSS;
    }
    const [moving] = tip.children;
    this.play(tip, moving && rise(moving));
  }

  private play(tip: LogicNode, way: Action[] = []): void {
    const end = call(() => {
      this.tips.delete(tip);
      tip.destroy();
    });
    this.run(sequence(...way, end));
  }

  private add(template: Spec | null, height: number): LogicNode {
    return this.lay(addCopy(this.tree, template), height);
  }

  private lay(tip: LogicNode, height: number): LogicNode {
    tip.layer = 0;
    this.tips.set(tip, height);
    return tip;
  }

  private run(action: Action): void {
    this.tree.realNode.run(action);
  }
}

function rise(node: LogicNode): Action[] {
  const { y } = node;
  node.opacity = 0;
  return [
    parallel(tween(node, 0.3, { y: y + 15 }), tween(node, 0.3, { opacity: 255 })),
    tween(node, 0.6, { y: y + 45 }),
    parallel(tween(node, 0.3, { y: y + 65 }), tween(node, 0.3, { opacity: 0 })),
  ];
}

/** keeps the node's height */
function showIcon(sprite: Sprite, path: string): void {
  sprite.frame = path;
  const size = assets.frameSize(path);
  if (size) sprite.node.width = (size.width / size.height) * sprite.node.height;
}
