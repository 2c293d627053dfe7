import { SceneNode } from '../../../../engine';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

/** Slides from one node of a step to the next. */
export class vGuideArrow extends withNodes(ViewBase, 'node/vGuideArrow', { CC_nodeArrow: SceneNode }) {}
