/*
 * Explains where to find the game again, with one list of steps for each platform, all built from
 * the STEPS table and laid over each other.
 */
import { Dialog, Text } from '../kit';

interface Step {
  /**
   * Name of the sprite node, unique across the platforms; the numbers do not follow the order of
   * the steps.
   */
  icon: string;
  /**
   * Last part of the frame path under 2d/ui/findme.
   */
  picture: string;
  text: string;
}

/**
 * Each key becomes a node name, and CC_nodeWeixin is the one active at first, so renaming that key
 * would leave every list hidden. Steps go down by 78: four of them stand at 10, -68, -146 and
 * -224.
 */
const STEPS: Record<string, Step[]> = {
  CC_nodeDouyin: [{ icon: 'CC_spriteIcon1', picture: 'search', text: '搜索“河畔小日子”，点开小游戏' }],
  CC_nodeWeixin: [
    { icon: 'CC_spriteIcon2', picture: 'search', text: '下拉列表，搜索“河畔小日子”' },
    { icon: 'CC_spriteIcon5', picture: 'play', text: '点开小游戏' },
    { icon: 'CC_spriteIcon6', picture: 'keep', text: '添加到“我的小程序”' },
    { icon: 'CC_spriteIcon7', picture: 'share', text: '分享给一起钓鱼的朋友' },
  ],
  CC_nodeToutiao: [
    { icon: 'CC_spriteIcon3', picture: 'search', text: '搜索“河畔小日子”' },
    { icon: 'CC_spriteIcon4', picture: 'play', text: '在小游戏里点开' },
  ],
};

/** The class shows the steps of the platform that the game runs on. */
export default (
  <node>
    <Dialog name="CC_nodeParent" title="在哪里找到我" width={500} height={620}>
      <sprite name="CC_spriteBg" frame="2d/ui/findme/weixin" width={320} height={200} y={160} />
      {Object.entries(STEPS).map(([name, steps]) => (
        <node name={name} active={name === 'CC_nodeWeixin'}>
          {steps.map(({ icon, picture, text }, i) => (
            <node y={10 - i * 78}>
              <sprite name={icon} frame={`2d/ui/findme/${picture}`} width={56} height={56} x={-186} />
              <Text text={text} align="left" width={360} x={-144} />
            </node>
          ))}
        </node>
      ))}
    </Dialog>
  </node>
);
