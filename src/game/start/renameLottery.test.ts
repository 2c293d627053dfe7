import { expect, it } from 'vitest';
import { cfg } from '../../cfg';
import { mgrCop } from '../manager/host/mgrCop';
import { startTestGame } from '../test/startTestGame';
import { renameLottery } from './renameLottery';

it('calls tickets treasure boxes, and what one does with them opening, only where no lottery may be', () => {
  startTestGame({
    item_template_db: { 5018: { id: 5018, name: '刮刮乐' } },
    plot_main_task_db: { 1: { title: '刮刮乐刮刮', desc: '买刮刮乐，刮三次', tip: '刮一刮' } },
    story_db: { 1: { conversation: '刮刮乐？刮！', textOptions: ['来张刮刮乐', '不刮'], textOptionTitles: [] } },
  });
  const texts = () => [
    cfg.get_item_template_db(5018)?.name,
    cfg.get_plot_main_task_db(1),
    cfg.get_story_db(1)?.conversation,
    cfg.get_story_db(1)?.textOptions,
  ];
  renameLottery();
  expect(texts()[0]).toBe('刮刮乐');
  mgrCop.onReceiveSdkCop('{"b_close_lottery":1}');
  renameLottery();
  mgrCop.onReceiveSdkCop('');
  expect(texts()).toMatchObject([
    '幸运宝箱',
    { title: '幸运宝箱刮刮', desc: '买幸运宝箱，打开三次', tip: '刮一刮' },
    '幸运宝箱？刮！',
    ['来张幸运宝箱', '不刮'],
  ]);
});
