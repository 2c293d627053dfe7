/*
 * Lays out one character's page in the love book: photo, favour score, likes and places, a stage
 * bar, a row of memories and two gift slots. Most texts are empty here and show nothing until
 * something writes to the named nodes. The gift slots and the memory row each have two variants
 * placed on the same spot, so whoever fills the page must leave one of each pair visible. Two
 * hidden pages, for a memory and for the history, follow the book as later siblings, so they cover
 * it when switched on.
 */
import { SCREEN } from '../../screen';
import { Button, Cell, colours, GiftCard, LoveBook, Note, Panel, Photo, pinkLip, Ribbon, Text, Title } from '../kit';

/**
 * Centres of the four stage marks, 136 apart, on the same y as the progress bar. The fill runs
 * from -211 to 211, so a mark at x is reached at progress (x + 211) / 422: about 0.02, 0.34, 0.66
 * and 0.98. Even steps of a third therefore land close to the marks, but not exactly on them.
 */
const STAGES = [-204, -68, 68, 204];
/**
 * Centres of the two gift slots; with cards 244 wide they leave a gap of 12 and span -250 to 250.
 */
const GIFTS = [-128, 128];
/**
 * Shared by the open and the locked cards, so that a locked card covers its open twin exactly.
 */
const gift = { width: 244, height: 84, y: -337 };

/**
 * Left-aligned text grows to the right from x, so headings that share an x line up whatever their
 * length.
 */
const Heading = ({ text, x, y }: { text: string; x: number; y: number }) => (
  <Text text={text} align="left" bold fontSize={19} color={pinkLip} x={x} y={y} />
);

/** a page that lies over the book until it is closed */
const Page = ({ name, title, titleName, content, close, text }: Record<string, string>) => (
  <node name={name} active={false}>
    <sprite frame="2d/ui/_common/singleColor" color={colours.dim} opacity={150} {...SCREEN} use={{ BlockTouch: {} }} />
    <Panel width={460} height={420}>
      <Ribbon text={title} textName={titleName} width={260} y={210} />
      <Text name={content} align="left" fontSize={23} lineHeight={36} x={-190} y={30} width={380} height={260} />
      <Button name={close} text={text} width={200} height={62} y={-154} />
    </Panel>
  </node>
);

/**
 * The stage nodes carry no names of their own and can only be told apart by their order under
 * CC_nodeStages; inside each, "on" is drawn over "off". The bar's fullLength must stay equal to
 * the width of its fill, 422, and the fill is anchored at its left end so that it grows to the
 * right. The memory list and the "no memory" note share y -236 and both start visible, as do the
 * open and locked gift cards.
 */
export default (
  <node>
    <LoveBook title="" titleName="CC_labelName" width={548} height={850} y={3}>
      <Photo
        name="CC_nodePhoto"
        width={240}
        height={336}
        inner={[216, 253]}
        pictureName="CC_spritePaintingBig"
        tape={0xffd08a}
        x={-126}
        y={201}
        angle={3.5}
      >
        <Note name="CC_labelWord" fontSize={19} lineHeight={26} width={216} height={58} y={-130} />
      </Photo>
      <sprite frame="2d/love/heart" x={62} y={324}>
        <Text
          name="CC_labelFavorite"
          bold
          fontSize={32}
          color={colours.white}
          outline={pinkLip}
          outlineWidth={6}
          width={70}
          height={44}
          y={4}
        />
      </sprite>
      <Title text="好感" align="left" fontSize={21} x={124} y={343} />
      <sprite frame="2d/ui/kit/round14" mode="sliced" color={colours.paper2} width={76} height={30} x={160} y={312} />
      <Text name="CC_labelAge" bold fontSize={18} color={colours.ink2} x={160} y={312} />
      <Heading text="喜好：" x={16} y={245} />
      <Text name="CC_labelLikeDesc" align="left" fontSize={19} lineHeight={27} anchorY={1} x={16} y={229} width={232} />
      <Heading text="出现的地点：" x={16} y={135} />
      <sprite frame="2d/ui/task/pin" scale={0.75} x={146} y={136} />
      <Text name="CC_labelPosName" align="left" fontSize={19} lineHeight={27} anchorY={1} x={16} y={119} width={232} />

      <Cell width={500} height={156} y={-73}>
        <Heading text="好感阶段：" x={-230} y={52} />
        <Title name="CC_labelStageTitle" align="left" fontSize={23} x={-134} y={52} />
        <Text name="CC_labelNextStage" align="right" fontSize={18} color={colours.ink2} x={234} y={52} />
        <sprite
          name="CC_progressStage"
          frame="2d/ui/kit/barTrack"
          mode="sliced"
          width={428}
          height={20}
          y={-6}
          use={{ ProgressBar: { fullLength: 422, progress: 0 } }}
        >
          <sprite name="bar" frame="2d/love/bar" mode="sliced" width={422} height={14} anchorX={0} x={-211} />
        </sprite>
        <node name="CC_nodeStages" y={-6}>
          {STAGES.map((x) => (
            <node x={x}>
              <sprite name="halo" frame="2d/ui/kit/disc" color={0xffd3dc} opacity={190} width={72} height={72} />
              <sprite name="off" frame="2d/love/stageOff" />
              <sprite name="on" frame="2d/love/stageOn" />
              <Text name="title" bold fontSize={18} color={colours.ink} y={-48} />
            </node>
          ))}
        </node>
      </Cell>

      <Heading text="和她的回忆" x={-244} y={-186} />
      <Text name="CC_labelMemoryAmount" align="left" fontSize={18} color={colours.ink2} x={-130} y={-186} />
      <node name="CC_nodeMemoryList" width={280} height={72} x={-106} y={-236} />
      <Note name="CC_nodeNoMemory" text="还没有解锁和她的回忆哦" align="left" fontSize={18} x={-244} y={-236} />
      <Button name="CC_buttonHistory" text="互动信息" kind="secondary" width={196} height={58} x={146} y={-232} />
      {GIFTS.map((x, i) => (
        <GiftCard name={`CC_nodeLoveAdd${i + 1}`} title="恶魔之眼" {...gift} x={x} />
      ))}
      {GIFTS.map((x, i) => (
        <GiftCard
          name={`CC_nodeLoveAddLock${i + 1}`}
          title="解锁条件"
          bLocked
          {...gift}
          x={x}
          use={{ ScleableButton: {} }}
        />
      ))}
    </LoveBook>
    <Page
      name="CC_nodePageMemory"
      title=""
      titleName="CC_labelMemoryName"
      content="CC_labelMemoryContent"
      close="CC_buttonMemoryClose"
      text="好的"
    />
    <Page
      name="CC_nodePageHistory"
      title="互动信息"
      titleName="historyTitle"
      content="CC_labelHistoryContent"
      close="CC_buttonHistoryClose"
      text="好的"
    />
  </node>
);
