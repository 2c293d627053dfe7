/*
 * Lays out the notice dialog: three tabs, and three views stacked in one frame. Views 1 and 3 are
 * empty scrolling pages, while view 2 holds fixed advice. No view starts hidden and no tab starts
 * chosen, so that state has to be set from outside.
 */
import { Button, Dialog, ListFrame, Tab, Text } from '../kit';
import type { PartProps } from '../kit/props';

/**
 * "content" hangs from the mask's upper edge, 560 / 2 = 280, so entries run downwards from there.
 */
const Page = ({ name, children }: PartProps<{ name: string }>) => (
  <scrollview name={name} width={484} height={560}>
    <mask width={484} height={560}>
      <layout name="content" direction="vertical" width={484} cross="center" spacing={24} anchorY={1} y={280}>
        {children}
      </layout>
    </mask>
  </scrollview>
);

/**
 * Questions and answers take turns: an even index is a question and is set bold. Add or remove
 * them in pairs, or the bold type moves to the answers.
 */
const ADVICE = [
  '任务卡住了怎么办？',
  '先看看任务按钮里的说明；人不在原地时，等一等，或者第二天再去。还不行，可以在结局界面重启今日。',
  '怎样保护存档？',
  '存档放在这台设备的浏览器里。清理浏览器数据会把它一起清掉。',
];

/**
 * View 2 has no scrollview, so longer advice must still fit its 560. The line about uploading
 * stands outside ADVICE because it alone has a name.
 */
export default (
  <node>
    <Dialog title="更新公告" width={548} height={800} close={false}>
      <Tab name="CC_buttonNotice1" text="最近更新" width={140} x={-166} y={304} />
      <Tab name="CC_buttonNotice2" text="游戏须知" width={140} x={-14} y={304} />
      <Tab name="CC_buttonNotice3" text="历史更新" width={140} x={138} y={304} />
      <ListFrame width={504} height={580} y={-12}>
        <Page name="CC_nodeView1" />
        <Page name="CC_nodeView3" />
        <node name="CC_nodeView2" width={484} height={560}>
          <layout direction="vertical" width={440} spacing={14} y={260} anchorY={1}>
            {ADVICE.map((text, i) => (
              <Text text={text} fontSize={22} lineHeight={34} bold={i % 2 === 0} align="left" x={-220} width={440} />
            ))}
            <Text
              name="CC_labelUpload"
              text="换设备前请先上传云存档。"
              fontSize={22}
              lineHeight={34}
              align="left"
              x={-220}
              width={440}
            />
          </layout>
        </node>
      </ListFrame>
      <Button name="CC_buttonClose" text="确定" y={-346} />
    </Dialog>
  </node>
);
