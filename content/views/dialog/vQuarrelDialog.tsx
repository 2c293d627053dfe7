/*
 * Lays out a duel of words in a hall: the player's figure, two name plates with health bars, a
 * clock, and three answer buttons. Info draws both plates from one template and mirrors it by
 * side. Round ribbons, verdict marks, answers and the two result screens start inactive, so the
 * opening view is the hall, the plates and the clock. Nothing here moves or counts; the file fixes
 * names, places and starting states.
 */
import { SCREEN } from '../../screen';
import { BigWord, Bright, Bubble, Button, Ribbon, Text } from '../kit';
import type { PartProps } from '../kit/props';

const GREEN = 0x36c26b;
const PINK = 0xff6d9a;
/**
 * Painted as two thin strips over the fill, so that one bar reads as three parts.
 */
const HOLLOW = 0x432416;
/**
 * Full length of the fill. The ProgressBar gets the same number as fullLength, so the drawn bar
 * and the computed one agree; the track is 6 wider and shows a rim of 3 at each end.
 */
const BAR = 126;
/**
 * Floor height in the hall. The skeleton has anchorY 0, so its feet stand on this line.
 */
const STAND = -212;

type InfoProps = PartProps<{
  name: string;
  side: 'My' | 'Her';
  label: string;
  head: string;
  /**
   * Defaults to "head". The opponent's plate passes its own name, which tells her portrait from
   * the player's.
   */
  headName?: string;
  text: string;
}>;

/** head, title, and a bar of three blows that gets shorter towards the head */
function Info({ name, side, label, head, headName = 'head', text, ...rest }: InfoProps) {
  // The sign mirrors the plate. For My the head is at -74 and the fill is anchored by its left end
  // at -63; for Her the head is at 74 and the fill is anchored by its right end at 63. The
  // dividers at -21 and 21 cut 126 into three parts of 42.
  const mine = side === 'My' ? 1 : -1;
  return (
    <node {...rest} name={name}>
      <sprite frame="2d/ui/duel/info" width={226} height={88} x={2} y={-6} />
      <sprite name={headName} frame={head} width={58} height={58} x={-74 * mine} />
      <Text name={label} text={text} fontSize={21} bold width={134} height={30} x={32 * mine} y={14} />
      <sprite frame="2d/ui/kit/barTrack" mode="sliced" width={BAR + 6} height={24} x={32 * mine} y={-14} />
      <node
        name={`CC_progressBar${side}`}
        width={BAR}
        height={18}
        x={32 * mine}
        y={-14}
        use={{ ProgressBar: { fullLength: BAR, progress: 1 } }}
      >
        <sprite
          name="bar"
          frame="2d/ui/_common/singleColor"
          width={BAR}
          height={16}
          color={mine > 0 ? GREEN : PINK}
          anchorX={mine > 0 ? 0 : 1}
          x={(-BAR / 2) * mine}
        />
        {[-1, 1].map((i) => (
          <sprite frame="2d/ui/_common/singleColor" width={4} height={16} color={HOLLOW} x={(i * BAR) / 6} />
        ))}
      </node>
    </node>
  );
}

/**
 * The figure starts at x -420 and the round ribbons at -800, past the left edge of the 768 wide
 * hall at -384, so they have to be moved in to be seen. The three marks share one spot and are
 * meant to be shown one at a time. The answers sit at 80, 0 and -80 inside their group.
 * CC_nodeBlock comes last and covers the screen, so while active it takes touches before the
 * answers do.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite name="CC_spriteBg" frame="2d/ui/duel/hall" width={768} height={1400} />
    <node name="CC_nodeRole" x={-420} y={STAND}>
      <skeleton
        name="skeleton"
        path="2d/spine/zhujue"
        animation="idle"
        width={72}
        height={115}
        anchorY={0}
        scale={1.5}
      />
    </node>
    <node name="CC_nodeRoot" />
    <node name="CC_nodeAnim1" active={false} />
    <node name="CC_nodeAnim2" active={false} />
    <node name="CC_nodeAnim3" active={false}>
      <sprite name="burst" frame="2d/ui/duel/burst" width={190} height={190} />
    </node>
    <sprite frame="2d/ui/duel/audience" width={768} height={416} y={-496} />
    <sprite name="CC_nodePaddle1" frame="2d/ui/duel/paddle1" width={80} height={162} angle={9} x={-222} y={-740} />
    <sprite name="CC_nodePaddle2" frame="2d/ui/duel/paddle2" width={80} height={162} angle={-8} x={220} y={-740} />

    <Info
      name="CC_nodeMyInfo"
      side="My"
      label="CC_labelNameMe"
      text="英俊的主角"
      head="2d/head/zhujue"
      x={-165}
      y={460}
    />
    <Info
      name="CC_nodeHerInfo"
      side="Her"
      label="CC_labelNameHer"
      text=""
      head="2d/head/npc_06"
      headName="CC_spriteHeadHer"
      x={165}
      y={460}
    />
    <node name="CC_nodeTime" y={458}>
      <sprite frame="2d/ui/duel/clock" width={98} height={104} x={1} y={-6} />
      <Text name="CC_labelCountDown" text="120" fontSize={34} bold color={0xffffff} width={70} height={46} />
      {/* one wrong answer loses, whatever the bars say */}
      <Bright text="三句都接住，才算赢" fontSize={24} y={-80} />
    </node>

    {['妙', '糟', '呃'].map((_, i) => (
      <sprite
        name={`CC_nodeState${i + 1}`}
        frame={`2d/ui/duel/mark${i + 1}`}
        width={134}
        height={142}
        y={140}
        active={false}
      />
    ))}
    {['第1回合', '第2回合', '第3回合'].map((text, i) => (
      <node name={`CC_nodeRound${i + 1}`} x={-800} y={60} active={false}>
        <Ribbon name={`round${i + 1}`} text={text} width={260} scale={1.5} />
      </node>
    ))}
    <Bubble name="CC_nodePaopao" textName="label" textWidth={200} active={false} />
    <node name="CC_nodeBtns" y={-376} active={false}>
      <sprite frame="2d/ui/_common/singleColor" width={768} height={420} y={-80} color={0x22100a} opacity={90} />
      {[0, 1, 2].map((i) => (
        <Button
          name={`CC_buttonOption${i + 1}`}
          textName="label"
          kind="secondary"
          text="我一笑"
          width={460}
          height={65}
          size={27}
          y={80 - i * 80}
        />
      ))}
    </node>
    <node name="CC_nodeResult1" y={110} active={false}>
      <BigWord name="won" text="说赢了" size={128} />
      <Bright text="满场举牌，心服口服！" fontSize={28} y={-112} />
    </node>
    <node name="CC_nodeResult2" y={110} active={false}>
      <sprite frame="2d/ui/kit/darkBox" mode="sliced" width={360} height={130} />
      <Bright text="没说过…" fontSize={54} y={16} />
      <Text text="回去练练嘴皮子" fontSize={22} color={0xffe9c9} y={-36} />
    </node>
    <node name="CC_nodeBlock" {...SCREEN} active={false} use={{ BlockTouch: {} }} />
  </node>
);
