/** What each command of a cut-scene takes. */
export interface PerformCommand {
  /** numbers of arguments allowed; none: any */
  lengths?: number[];
  /** the first argument is a path point */
  atPoint?: boolean;
  /** the second argument is an item */
  item?: boolean;
}

export const PERFORM_COMMANDS: Record<string, PerformCommand> = {
  设置位置: { lengths: [1], atPoint: true },
  移动位置: { lengths: [1, 2, 3, 4], atPoint: true },
  播放气泡: { lengths: [1, 2] },
  播放动作: { lengths: [1, 2] },
  播放表情: { lengths: [1] },
  生成物品: { lengths: [2, 4], atPoint: true, item: true },
  生成特效: { lengths: [3, 4], atPoint: true },
  捡起物品: { lengths: [1] },
  人物渐隐: {},
};
