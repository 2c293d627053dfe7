/*
 * Builds the start page: a background with clouds and logo, a row of townspeople, and the buttons
 * to go on or begin anew. The figures come from a table that is mapped through one component,
 * while everything else is placed by hand. Buttons that not every player gets start inactive.
 */
import { Bright, Button, colours, HudButton, PictureButton } from '../kit';

const Cloud = ({ frame, x, y }: { frame: string; x: number; y: number }) => (
  <sprite frame={`2d/ui/hub/${frame}`} x={x} y={y} />
);

/**
 * The position is that of the feet, not of the figure's middle.
 */
interface Townsman {
  who: string;
  x: number;
  y: number;
  /**
   * Scales the figure and its shadow together.
   */
  size?: number;
  animation?: string;
}

/**
 * The skeleton is anchored at its lower edge, so it stands on the shadow at any size. With size
 * 1.42 the shadow becomes about 88 by 28.
 */
const Person = ({ who, x, y, size = 1.18, animation = 'idle' }: Townsman) => (
  <node x={x} y={y}>
    <sprite frame="2d/people/shadow" width={62 * size} height={20 * size} x={4} />
    <skeleton path={`2d/spine/${who}`} animation={animation} width={72} height={115} anchorY={0} scale={size} />
  </node>
);

/**
 * Drawn in this order, so the largest figure, which also stands lowest at y -306, comes last and
 * lies in front of the others.
 */
const PEOPLE: Townsman[] = [
  { who: 'npc_12', x: -244, y: -284 },
  { who: 'npc_03', x: -174, y: -296 },
  { who: 'nvzhu02', x: 158, y: -294 },
  { who: 'npc_08', x: 230, y: -284 },
  { who: 'zhujue', x: 0, y: -306, size: 1.42, animation: 'wave' },
];

/** Only some channels have these; none does now. */
const OfChannels = () => (
  <node>
    <Button name="CC_buttonUpdateNotice" text="公告" kind="secondary" width={120} height={52} active={false} />
    <Button name="CC_buttonChatGroup" text="玩家群" kind="secondary" width={120} height={52} active={false} />
    <Button name="CC_buttonBugFeedback" text="反馈" kind="secondary" width={120} height={52} active={false} />
    <Button name="CC_buttonCDK" text="兑换码" kind="secondary" width={120} height={52} active={false} />
    <Button name="CC_buttonTiktokGroup" text="粉丝群" kind="secondary" width={120} height={52} active={false} />
  </node>
);

/**
 * The orange face inside the new game button measures 320 by 82 against the button's 260 by 60, so
 * once active it covers the plain look completely while the button underneath stays the same node.
 */
export default (
  <node name="vHubScene" width={576} height={1024} use={{ Widget: { stretch: true } }}>
    <node name="CC_nodeBackGround">
      <sprite name="CC_nodeBgDefault" frame="2d/ui/hub/bg" />
    </node>
    <Cloud frame="cloud1" x={-202} y={432} />
    <Cloud frame="cloud2" x={12} y={472} />
    <Cloud frame="cloud1" x={212} y={352} />
    <sprite name="CC_spriteLogo" frame="2d/ui/hub/logo" y={290} />
    {PEOPLE.map((person) => (
      <Person {...person} />
    ))}
    <sprite frame="2d/ui/hub/luggage" x={-52} y={-272} />
    <PictureButton name="CC_buttonAge" frame="2d/ui/hub/age" active={false} use={{ Widget: { left: 11, top: 10 } }} />
    <HudButton name="CC_buttonSetting" icon="2d/ui/icon/setting" r={30} use={{ Widget: { right: 10, top: 10 } }} />
    <HudButton
      name="CC_buttonJumpLeisureSubject"
      icon="2d/ui/icon/gift"
      label="更多游戏"
      r={30}
      active={false}
      use={{ Widget: { right: 10, top: 96 } }}
    />
    <OfChannels />
    <Button name="CC_buttonContinue" text="继续游戏" width={320} height={72} size={34} y={-376} />
    <Button name="CC_buttonNewGame" text="新游戏" kind="secondary" width={260} height={60} size={26} y={-458}>
      {/* while there is nothing to go on with */}
      <node name="CC_nodeFirst" active={false}>
        <sprite frame="2d/ui/kit/button/orange72" mode="sliced" width={320} height={82} y={-5} />
        <Bright text="新游戏" fontSize={34} outline={colours.lip('orange')} />
      </node>
    </Button>
  </node>
);
