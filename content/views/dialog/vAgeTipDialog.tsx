/*
 * Shows the age notice as a column of paragraphs in a dialog. The dialog is given close={false},
 * so CC_buttonClose at the bottom is the button this layout provides for leaving.
 */
import { Button, Dialog, Text, Tray } from '../kit';

const TEXT = [
  '本游戏适合 12 周岁及以上的用户。',
  '游戏没有聊天、交友等社交功能，也没有付费内容，由广告支持运营。',
  '已实名认证的未成年人，只能在周五、周六、周日和法定节假日的 20 时至 21 时游玩。',
];

export default (
  <node>
    <Dialog title="适龄提示" width={500} height={520} close={false}>
      <Tray width={440} height={330} y={26}>
        <layout direction="vertical" width={400} spacing={14} cross="start">
          {TEXT.map((line) => (
            <Text text={line} align="left" width={400} />
          ))}
        </layout>
      </Tray>
      <Button name="CC_buttonClose" text="确定" y={-198} />
    </Dialog>
  </node>
);
