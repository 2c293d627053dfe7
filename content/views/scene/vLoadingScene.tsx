/*
 * Builds the loading page: background, logo, progress bar and health advice, with an inactive
 * cover on top that asks for a tap. It takes its parts from two kit modules directly and not
 * through the kit's index.
 */
import { SCREEN } from '../../screen';
import { PictureButton } from '../kit/buttons';
import { Bright } from '../kit/texts';

/** Uses only pictures and characters of its own: it is there long before the rest. */

const ADVICE = [
  '抵制不良游戏，拒绝盗版游戏。',
  '注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。',
  '合理安排时间，享受健康生活。',
];
/**
 * The shared outline colour of the texts on this page, except the one on the bar.
 */
const LIP = 0x0f5c92;

/**
 * The lines stand 33 apart, at y 32, -1, -34 and -67. A fifth would land at -100, on the edge of
 * the 206 high note.
 */
const HealthAdvice = () => (
  <sprite frame="2d/ui/loading/note" mode="sliced" width={430} height={206} y={-356}>
    <Bright text="《健康游戏忠告》" fontSize={23} outline={LIP} y={70} />
    {ADVICE.map((line, i) => (
      <Bright text={line} fontSize={20} outline={LIP} outlineWidth={3} y={32 - 33 * i} />
    ))}
  </sprite>
);

/**
 * The fill is anchored at its left end, x -205, and a full length of 410 takes it to 205, 5 units
 * inside each end of the track.
 */
const Bar = () => (
  <sprite
    name="CC_progressBar"
    frame="2d/ui/loading/track"
    mode="sliced"
    width={420}
    height={34}
    y={-208}
    use={{ ProgressBar: { fullLength: 410 } }}
  >
    <sprite frame="2d/ui/loading/fill" mode="sliced" width={0} height={24} anchorX={0} x={-205} />
    <Bright name="CC_labelProgress" text="0%" fontSize={21} outline={0x94301a} y={1} />
  </sprite>
);

export default (
  <node name="vLoadingScene" width={576} height={1024} use={{ Widget: { stretch: true } }}>
    <node name="CC_nodeBackGround">
      <sprite frame="2d/ui/loading/bg" />
    </node>
    <sprite name="CC_spriteLogo" frame="2d/ui/hub/logo" y={200} />
    <Bar />
    <HealthAdvice />
    <Bright name="CC_nodeInformation" text="" fontSize={18} outline={LIP} outlineWidth={3} width={540} y={-486} />
    <PictureButton name="CC_buttonAge" frame="2d/ui/hub/age" active={false} use={{ Widget: { left: 11, top: 10 } }} />
    <node name="CC_nodeMask" {...SCREEN} active={false}>
      <Bright name="CC_nodeWordTip" text="点击屏幕开始游戏" fontSize={30} outline={LIP} y={-130} />
    </node>
  </node>
);
