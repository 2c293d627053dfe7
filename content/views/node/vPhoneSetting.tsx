/*
 * Builds three full pages that lie on one another: a main page with two cards, and one page each
 * for theme and music. The main page alone starts active, and each page has a back button under
 * its own name. The theme and music pages hold an empty list node for cells to be put in. Most
 * positions are written from the upper left corner and turned into centre coordinates by at.
 */
import { Box, Bright, Button, CHAT_WIDTH, Note, PhoneHeader, PictureButton, Text } from '../kit';

const HEIGHT = 924;
const HEADER = 114;
/**
 * Centre of the header when it touches the top of the page: (924 - 114) / 2 = 405, so it reaches
 * from 348 to 462.
 */
const TOP = (HEIGHT - HEADER) / 2;
/** a point of the screen, counted from its upper left corner */
const at = (x: number, y: number) => ({ x: x - CHAT_WIDTH / 2, y: HEIGHT / 2 - y });
/**
 * Shared by the music card's heading and the tune's name.
 */
const NIGHT = 0x2c3a78;

interface PageProps {
  /**
   * Also the stem of the title's node name: CC_nodePageMain gives CC_nodePageMainTitle.
   */
  name: string;
  title: string;
  /**
   * Node name of the back button; it differs from page to page so that the buttons can be told
   * apart.
   */
  back: string;
  /**
   * Hidden when left out, so a page added later does not cover the main one at the start.
   */
  active?: boolean;
  /**
   * Taken from PhoneHeader's own props, so it follows the kit if that type changes.
   */
  children: Parameters<typeof PhoneHeader>[0]['children'];
}

/**
 * The children come before the header, so the header and its back button stay on top of them.
 * BlockTouch over the full size keeps touches from what lies beneath. The shore is 200 high and
 * centred 100 above the lower edge, so its foot meets the edge.
 */
const Page = ({ name, title, back, active = false, children }: PageProps) => (
  <node name={name} active={active} width={CHAT_WIDTH} height={HEIGHT} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/phone/page" mode="sliced" width={CHAT_WIDTH} height={HEIGHT} />
    <sprite frame="2d/ui/phone/shore" width={CHAT_WIDTH} height={200} {...at(CHAT_WIDTH / 2, HEIGHT - 100)} />
    {children}
    <PhoneHeader width={CHAT_WIDTH} height={HEADER} title={title} titleName={`${name}Title`} y={TOP}>
      <PictureButton name={back} frame="2d/ui/kit/back" x={-192} y={-18} />
    </PhoneHeader>
  </node>
);

/** white plate with a list in it; the cells are 356 wide */
const Choice = ({ name, lip, y, height }: { name: string; lip: number; y: number; height: number }) => (
  <node {...at(CHAT_WIDTH / 2, y)}>
    <Box width={404} height={height} radius={20} colour={lip} y={-5} />
    <Box width={404} height={height} radius={20} colour={0xfffdf7} />
    <node name={name} width={404} height={height - 20} />
  </node>
);

/** the whole card is the button */
const Card = ({ name, frame, y }: { name: string; frame: string; y: number }) => (
  <node name={name} width={428} height={286} {...at(CHAT_WIDTH / 2, y)} use={{ ScleableButton: {} }}>
    <sprite frame={frame} width={428} height={298} y={-6} />
  </node>
);

/**
 * The two cards stand 312 apart, 26 more than their height of 286, and their texts follow the same
 * step: 192 to 504 and 236 to 548. The texts are siblings drawn over the cards, so moving a card
 * means moving its two texts by the same amount.
 */
export default (
  <node name="vPhoneSetting" width={CHAT_WIDTH} height={HEIGHT}>
    <Page name="CC_nodePageMain" title="设置" back="CC_buttonMainBack" active>
      <Card name="CC_buttonTheme" frame="2d/ui/phone/cardTheme" y={279} />
      <Text text="主题" bold fontSize={34} align="left" {...at(46, 192)} />
      <Note name="CC_labelTheme" text="" align="left" {...at(46, 236)} />
      <Card name="CC_buttonMusic" frame="2d/ui/phone/cardMusic" y={591} />
      <Text text="背景音乐" bold fontSize={34} align="left" color={NIGHT} {...at(46, 504)} />
      <Note name="CC_labelMusic" text="" align="left" color={0x4c5f9f} {...at(46, 548)} />
    </Page>
    <Page name="CC_nodePageTheme" title="主题" back="CC_buttonThemeBack">
      <sprite name="CC_spriteLook" frame="2d/ui/phone/look1" {...at(CHAT_WIDTH / 2, 366)} />
      <Bright text="微聊" fontSize={24} outline={0x3a5f94} {...at(CHAT_WIDTH / 2, 346)} />
      <Choice name="CC_nodeListTheme" lip={0xdcb57c} y={692} height={144} />
    </Page>
    <Page name="CC_nodePageMusic" title="背景音乐" back="CC_buttonMusicBack">
      <sprite frame="2d/ui/phone/turntable" {...at(234, 303)} />
      <sprite name="CC_spriteRecord" frame="2d/ui/phone/record/8101" {...at(188, 294)} />
      <sprite name="CC_nodeArm" frame="2d/ui/phone/arm" anchorX={0.827} anchorY={0.9} {...at(378, 194)} />
      <Text name="CC_labelTune" text="" bold fontSize={30} color={NIGHT} {...at(CHAT_WIDTH / 2, 490)} />
      <Choice name="CC_nodeListMusic" lip={0x93a8de} y={624} height={210} />
      <Button name="CC_buttonMusicSure" text="确 定" width={260} height={72} {...at(CHAT_WIDTH / 2, 776)} />
    </Page>
  </node>
);
