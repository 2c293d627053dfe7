import { type AssetType, assets } from '../../engine';

const DOWNLOADS: [type: AssetType, name: string][] = [
  ['frame', '画面'],
  ['skeleton', '人物'],
];

/** what the game is waiting for, and how much of it is there; "" when nothing is under way */
export function downloadText(): string {
  const bytes = assets.progress();
  if (!bytes) return '';
  const name = DOWNLOADS.find(([type]) => assets.isLoading(type))?.[1] ?? '数据';
  const megabytes = (count: number) => (count / 1024 / 1024).toFixed(1);
  const whole = bytes.total ? ` / ${megabytes(bytes.total)}` : '';
  return `正在下载${name} ${megabytes(bytes.received)}${whole} MB`;
}
