/*
 * Makes bricks at a fixed rate, carries them along a conveyor and stacks them in a pile from which
 * they are taken one by one. A brick waits in translatingBrick while it travels and moves to
 * pileUpBricks when it reaches the end. pileUpAmount is both the number of stacked bricks and the
 * index of the next free place, so stacking and taking must change it together with the pile. The
 * constructor runs the first state at once, which fetches the node and puts the initial bricks on
 * the belt.
 */
import { cfg } from '../../../cfg';
import { jumpTo, type SceneNode, type Vec2 } from '../../../engine';
import { SFSM } from '../../../zbframework/utils/SFSM';
import type { Brick } from './Brick';
import { isWithin, switchBody } from './pieces';

export enum LINE_STATE {
  ST_INIT = 1,
  ST_RUNING = 2,
}

interface LineRow {
  /** rows of a layer */
  rowTrickAount: number;
  /** bricks of a row */
  colTrickAmount: number;
  productionCapacity: number;
  /** units a second */
  moveSpeed: number;
  /** seconds between two bricks */
  productionRate: number;
  brickId: number[];
}

/**
 * Supplies the nodes and the bricks; the first calls come while the line is still being
 * constructed.
 */
export interface LineHost {
  getNodeRoot(): SceneNode;
  getProductionResource(): SceneNode;
  getProductionLinePosition(line: ProductionLine): SceneNode;
  createBrickByBrickId(brickId: number): Brick;
}

/**
 * Draws the line far behind whatever has an ordinary order under the same root.
 */
const Z = -10_000;
/** where the conveyor ends */
const END = 165;
/** where the picture of the moving belt begins again */
const LOOP = 430;
/**
 * Taken as seconds already waited, so a line with a productionRate up to this value makes a brick
 * in its first working step.
 */
const FIRST_BRICK_AT_ONCE = 100;

/** An oven with a conveyor: makes bricks of its kinds in turn and stacks them in a pile. */
export class ProductionLine {
  readonly productionData: LineRow;
  readonly fsm = new SFSM();
  node!: SceneNode;
  /** by layer, row and column */
  pileUpBricks: Record<number, Record<number, Record<number, Brick>>> = {};
  pileUpAmount = 0;
  translatingBrick = new Map<string, Brick>();
  generateUsedTime = 0;
  curBrickIndex = 0;

  constructor(
    readonly productionLineId: number,
    readonly controller: LineHost,
    private readonly initialBrickNum = 5,
  ) {
    this.productionData = cfg.get_move_brick_product_line_db(productionLineId) as unknown as LineRow;
    const nothing = () => {};
    this.fsm.rgState(LINE_STATE.ST_INIT, this.enterInit, nothing, nothing, this);
    this.fsm.rgState(LINE_STATE.ST_RUNING, this.enterRunning, this.produce, nothing, this);
    this.fsm.setNextState(LINE_STATE.ST_INIT);
    this.fsm.update(0);
  }

  tryUpdate(dt: number): void {
    this.fsm.update(dt);
  }

  // ---- for the figure

  isHasBrick(): boolean {
    return this.pileUpAmount > 0;
  }

  /** takes the brick that was placed last; it stays where it is until somebody moves it */
  tryGetBrick(): Brick | null {
    if (!this.isHasBrick()) return null;
    this.pileUpAmount--;
    // Lowering the amount first makes it the index of the last brick: with 7 in the pile, index 6
    // is taken, and the next brick to arrive gets that place again.
    const [layer, row, column] = this.placeAt(this.pileUpAmount);
    const brick = this.pileUpBricks[layer][row][column];
    delete this.pileUpBricks[layer][row][column];
    // it may still be on its way to the pile
    brick.stopActions();
    return brick;
  }

  getBrickAmount(brickId: number): number {
    // Counts the pile only; bricks still on the conveyor are left out.
    const rows = Object.values(this.pileUpBricks).flatMap((layer) => Object.values(layer));
    return rows.flatMap((row) => Object.values(row)).filter((brick) => brick.brickId === brickId).length;
  }

  isCanGenerateBrick(brickId: number): boolean {
    return this.productionData.brickId.includes(brickId);
  }

  isNear(place: Vec2, margin: number): boolean {
    return isWithin(place, this.pickUpCentre, this.part('rangeCheckArena'), margin);
  }

  getNearPos(): Vec2 {
    const { x, y } = this.pickUpCentre;
    return { x: x + 30, y };
  }

  createRigibody(): void {
    switchBody(this.part('rigibodyNode'), true);
  }
  removeRigtBody(): void {
    switchBody(this.part('rigibodyNode'), false);
  }

  private get pickUpCentre(): Vec2 {
    const area = this.part('rangeCheckArena');
    // The area's position is relative to the line, so both are added to compare it with places
    // under the root.
    return { x: this.node.x + area.x, y: this.node.y + area.y };
  }

  private part(name: string): SceneNode {
    const part = this.node.getChildByName(name);
    if (!part) throw new Error(`a production line has no "${name}"`);
    return part;
  }

  // ---- work

  private enterInit(): void {
    const { controller } = this;
    this.node = controller.getProductionResource();
    controller.getNodeRoot().addChild(this.node, Z);
    this.node.position = controller.getProductionLinePosition(this).position;
    this.createRigibody();
    // Set down right at the end of the belt, so the first working step moves them all to the pile.
    for (let i = 0; i < this.initialBrickNum; i++) this.makeBrick(END);
    this.fsm.setNextState(LINE_STATE.ST_RUNING);
  }

  private enterRunning(): void {
    this.pileUpBricks = {};
    this.pileUpAmount = 0;
    this.generateUsedTime = FIRST_BRICK_AT_ONCE;
  }

  private makeBrick(x: number): void {
    const kinds = this.productionData.brickId;
    const brick = this.controller.createBrickByBrickId(kinds[this.curBrickIndex]);
    // Goes round the kinds, and the initial bricks count too: with two kinds and 5 initial bricks,
    // the sixth is of the second kind.
    this.curBrickIndex = (this.curBrickIndex + 1) % kinds.length;
    this.node.addChild(brick);
    brick.setPosition(x, this.part('mask').y);
    this.translatingBrick.set(brick.id, brick);
  }

  private produce(dt: number): void {
    const { moveSpeed, productionCapacity, productionRate } = this.productionData;
    // a full pile holds everything up until somebody takes a brick
    if (this.pileUpAmount >= productionCapacity) return;
    const way = dt * moveSpeed;
    const mask = this.part('mask');
    const belt = mask.getChildByName('loopRoad');
    // Wraps the picture round: from 425, a step of 10 leads to 435 and so to 5.
    if (belt) belt.x = (belt.x + way) % LOOP;
    for (const [id, brick] of [...this.translatingBrick]) {
      brick.x += way;
      if (brick.x < END) continue;
      this.translatingBrick.delete(id);
      this.pileUp(brick);
    }
    this.generateUsedTime += dt;
    if (this.generateUsedTime < productionRate) return;
    // Starts again from 0 and drops what went beyond the rate, so a long step still makes a single
    // brick.
    this.generateUsedTime = 0;
    this.makeBrick(mask.x);
  }

  private placeAt(index: number): [layer: number, row: number, column: number] {
    const { rowTrickAount, colTrickAmount } = this.productionData;
    // Fills a row, then the next row, then the next layer. With 2 rows of 3 bricks, index 8 is
    // place 2 in layer 1, which means row 0 and column 2.
    const inLayer = index % (rowTrickAount * colTrickAmount);
    const layer = Math.floor(index / (rowTrickAount * colTrickAmount));
    return [layer, Math.floor(inLayer / colTrickAmount), inLayer % colTrickAmount];
  }

  private pileUp(brick: Brick): void {
    const [layer, row, column] = this.placeAt(this.pileUpAmount);
    this.pileUpBricks[layer] ??= {};
    this.pileUpBricks[layer][row] ??= {};
    this.pileUpBricks[layer][row][column] = brick;
    this.pileUpAmount++;
    const area = this.part('pileUp');
    const x = column * brick.pileUpWidth + area.x;
    // Rows run down from the upper edge of the area, and each layer lifts them by pileUpHeight.
    const y = area.y + area.height + layer * brick.pileUpHeight - row * brick.pileUpLen;
    // Later bricks get a higher order and cover the earlier ones.
    brick.z = this.pileUpAmount;
    brick.run(jumpTo(0.2, { x, y }, 50));
  }
}
