import { FERRY_PLACEMENTS } from '../city/ferry';
import { FRUIT_TREES } from '../city/streets';
import type { NpcFeedbackRow } from '../schema';
import { table } from '../schema/table';
import { talks } from '../talks';

/** Fishing spots and trees bring their own talk; here stands only how near one must come. */
function spot(
  npcTag: string,
  npcName: string,
  [x, y]: [number, number],
  [effX, effY]: [number, number],
): NpcFeedbackRow {
  return {
    id: npcTag,
    npcTag,
    npcName,
    Condition: '',
    category: '',
    bCanLoveFlyer: false,
    loadingPosId: 0,
    interactiveDisX: x,
    interactiveDisY: y,
    titleOffsetX: 0,
    titleOffsetY: 120,
    dialogueOffsetX: 0,
    dialogueOffsetY: 120,
    effX,
    effY,
    statisPoint: 57200,
  };
}

export default table('fix_NPC_feedback_db', [
  ...talks.feedback,
  spot('FishingPosUpper_1', '上游钓台', [130, 90], [0, 0]),
  spot('FishingPosMiddle_2', '中游钓台', [130, 90], [0, 0]),
  spot('FishingPosDown_3', '下游钓台', [130, 90], [0, 0]),
  ...FRUIT_TREES.map((_, i) => ({
    ...spot(`InteractiveTree1_${i + 1}`, '会掉东西的树', [100, 50], [0, 0]),
    titleOffsetY: 205,
  })),
  // nobody talks to these: they come and go with the story
  ...FERRY_PLACEMENTS.map(({ thing, id, when, speaker }) => {
    const row = { ...spot(id ? `${thing}_${id}` : thing, '河畔号', [0, 0], [0, 0]), Condition: when };
    return speaker ? { ...row, dialogueOffsetX: speaker.x, dialogueOffsetY: speaker.y + row.dialogueOffsetY } : row;
  }),
]);
