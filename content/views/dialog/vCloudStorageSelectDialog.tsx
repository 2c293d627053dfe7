/*
 * Lets the player choose between a cloud save and a local one. Two cards of the same build show
 * days survived and money, each with a button to use that save, and two notes explain why the
 * choice appears and that loading may take a while.
 */
import { Button, Cell, Dialog, Note, Plate, Small, Text, Title } from '../kit';

interface CopyProps {
  /**
   * Used twice: as the heading and, after 使用, as the button text.
   */
  title: string;
  /** end of the names of the nodes that show this copy */
  side: 'Cloud' | 'Local';
  x: number;
  kind: 'primary' | 'secondary';
  /**
   * Node name for the button's own label; the local card passes one so that its text can be
   * reached.
   */
  textName?: string;
}

/**
 * With side 'Cloud' the names become CC_labelDayCloud, CC_labelMoneyCloud and CC_buttonCloud, so
 * renaming a side renames three nodes.
 */
const Copy = ({ title, side, x, kind, textName }: CopyProps) => (
  <Cell width={222} height={278} x={x} y={66}>
    <Title text={title} y={102} />
    <Note text="存活天数" y={60} />
    <Text name={`CC_labelDay${side}`} text="0" fontSize={34} bold y={24} />
    <Plate width={178} y={-32}>
      <sprite frame="2d/ui/kit/coin" x={-69} y={-1} />
      <Text name={`CC_labelMoney${side}`} text="0" fontSize={21} bold color={0xffd54a} x={14} width={120} height={34} />
    </Plate>
    <Button
      name={`CC_button${side}`}
      text={`使用${title}`}
      textName={textName}
      kind={kind}
      width={190}
      height={58}
      size={22}
      y={-98}
    />
  </Cell>
);

/**
 * Centres at -119 and 119 with cards 222 wide leave 16 between them. The dialog is given
 * close={false}, which fits a choice that has to be made.
 */
export default (
  <node>
    <Dialog title="选择存档" width={512} height={508} close={false}>
      <Copy title="云存档" side="Cloud" x={-119} kind="secondary" />
      <Copy title="本地存档" side="Local" x={119} kind="primary" textName="CC_labelBtn2" />
      <Small
        text="提示：如果您上次离开游戏时,没有提交云存档后再退出,可能导致本地存档和云存档不一致,故而出现该选择界面"
        align="left"
        x={-226}
        width={452}
        y={-130}
      />
      <Small
        text="提示：载入存档可能会有卡顿。如果您出现选择存档无反应的情况，先不要退出游戏，请等待10-20秒后再试！"
        align="left"
        x={-226}
        width={452}
        y={-192}
      />
    </Dialog>
  </node>
);
