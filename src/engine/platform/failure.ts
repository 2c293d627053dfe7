import { host } from '../host';

const REASONS = {
  webgl: '这台设备的浏览器无法显示游戏画面（缺少 WebGL），请更新浏览器或换一个浏览器再试。',
  files: '游戏文件没有下载成功，请检查网络后重试。',
} as const;

/**
 * Tells the player on the page itself why there is no game. Files that didn't come are asked for once more by
 * themselves. Nothing goes on after it: the promise stays open.
 */
export function giveUp(reason: keyof typeof REASONS, error: unknown): Promise<never> {
  host.error(reason === 'webgl' ? 'no WebGL, no game:' : 'files of the game are missing:', error);
  if (reason === 'files' && startAgain()) return new Promise(() => {});
  document.querySelector('canvas.game')?.remove();
  document.querySelector('.opening')?.remove();
  const box = document.createElement('p');
  box.className = 'failure';
  box.setAttribute('role', 'alert');
  box.textContent = REASONS[reason];
  const retry = document.createElement('a');
  retry.href = '';
  retry.textContent = '重试';
  box.append(retry);
  document.body.append(box);
  return new Promise(() => {});
}

/** Loads the page once more; false when that was done already. `watch.js` does the same for the first files. */
function startAgain(): boolean {
  if (history.state?.again) return false;
  history.replaceState({ again: true }, '');
  host.setTimeout(() => location.reload(), 1000);
  return true;
}
