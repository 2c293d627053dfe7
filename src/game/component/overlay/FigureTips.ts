import { cfg } from '../../../cfg';
import {
  type Action,
  assets,
  call,
  delay,
  host,
  Label,
  parallel,
  type Spec,
  Sprite,
  sequence,
  tween,
  type Vec2,
} from '../../../engine';
import { Tools } from '../../../zbframework/utils/Tools';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import type { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import { addCopy } from './OverlayPool';

/** seconds of real time between two tips */
const INTERVAL = 1.5;
const MONEY_HEIGHT = 100;
const PROGRESS_HEIGHT = 50;
const GAIN = 0x34b83c;
const LOSS = 0xc82b2b;

interface Change {
  itemId: number;
  amount: number;
}

/** What rises over the figure's head: money that came or went, and how far a meal has got. */
export class FigureTips {
  /** tip → its height over the figure */
  private readonly tips = new Map<LogicNode, number>();
  private readonly queue: Change[] = [];
  private lastTime = -INTERVAL;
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
    if (!this.queue.length || DialogBase.hasDialogExists()) return;
    const now = host.uptime();
    if (now - this.lastTime < INTERVAL) return;
    this.lastTime = now;
    this.showChange(this.queue.shift() as Change);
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
    const end = call(() => {
      this.tips.delete(tip);
      tip.destroy();
    });
    if (moving) this.run(sequence(...rise(moving), end));
    else this.run(end);
  }

  private add(template: Spec | null, height: number): LogicNode {
    const tip = addCopy(this.tree, template);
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
