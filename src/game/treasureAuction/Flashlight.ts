import { animate, ease, type SceneNode, type Vec2 } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';

/** the lamp's glass, measured from the middle of the torch */
const GLASS = 70;
/** length of the beam in its picture */
const BEAM = 320;
/** while it is held the torch hangs below the finger: it would hide what it shows */
const BELOW_FINGER = 140;
/** from an edge of the container to the middle of the hole, which then still shows the corner */
const MARGIN = 80;

export interface FlashlightNodes {
  /** what the finger drags */
  torch: SceneNode;
  beam: SceneNode;
  beamStrong: SceneNode;
  /** the lit inside of the container, and the round hole through which it is seen */
  inside: SceneNode;
  hole: SceneNode;
  goods: SceneNode;
  ring: SceneNode;
}

/** A torch that shows a round piece of what lies in the container, for as long as it is held. */
export class Flashlight {
  bStrong = false;
  private readonly home: Vec2;
  /** where the finger is, on the screen */
  private finger: Vec2 = { x: 0, y: 0 };

  constructor(
    private readonly nodes: FlashlightNodes,
    private readonly onTouch: () => void,
  ) {
    this.home = nodes.torch.position;
    Tools.registerTouchHandler(nodes.torch, (touch) => {
      this.finger = touch.location;
      if (touch.bBegin) this.switchOn();
      else if (touch.bMove) this.move(touch.delta);
      else this.switchOff();
    });
  }

  private switchOn(): void {
    const { torch, inside } = this.nodes;
    torch.stopActions();
    this.onTouch();
    inside.active = true;
    this.aim();
  }

  private move({ x, y }: Vec2): void {
    const { torch } = this.nodes;
    torch.setPosition(torch.x + x, torch.y + y);
    this.aim();
  }

  switchOff(): void {
    const { torch, beam, beamStrong, inside } = this.nodes;
    inside.active = false;
    beam.active = false;
    beamStrong.active = false;
    for (const picture of torch.children) picture.y = 0;
    torch.run(animate(0.2, this.home, ease.quadOut));
  }

  /** the light falls where the finger points, in every corner of the container */
  private aim(): void {
    const { torch, inside, hole, goods, ring, beam, beamStrong } = this.nodes;
    const at = inside.screenToLocal(this.finger.x, this.finger.y);
    const within = (value: number, room: number) => Tools.clamp(value, MARGIN - room / 2, room / 2 - MARGIN);
    const x = within(at.x, inside.width);
    const y = within(at.y, inside.height);
    for (const node of [hole, ring]) node.setPosition(x, y);
    goods.setPosition(-x, -y);
    for (const picture of torch.children) picture.y = -BELOW_FINGER;
    beam.active = !this.bStrong;
    beamStrong.active = this.bStrong;
    const light = this.bStrong ? beamStrong : beam;
    light.setPosition(torch.x, torch.y + GLASS - BELOW_FINGER);
    const dx = inside.x + x - light.x;
    const dy = inside.y + y - light.y;
    light.angle = (-Math.atan2(dx, dy) * 180) / Math.PI;
    light.scaleY = Math.hypot(dx, dy) / BEAM;
  }
}
