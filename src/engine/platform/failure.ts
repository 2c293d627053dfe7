import { host } from '../host';

const REASONS = {
  webgl: '这台设备的浏览器无法显示游戏画面（缺少 WebGL），请更新浏览器或换一个浏览器再试。',
  files: '游戏文件没有下载成功，请检查网络后刷新页面。',
} as const;

/** Tells the player on the page itself why there is no game. Nothing goes on after it: the promise stays open. */
export function giveUp(reason: keyof typeof REASONS, error: unknown): Promise<never> {
  document.querySelector('canvas.game')?.remove();
  const box = document.createElement('p');
  box.className = 'failure';
  box.setAttribute('role', 'alert');
  box.textContent = REASONS[reason];
  document.body.append(box);
  host.error(reason === 'webgl' ? 'no WebGL, no game:' : 'files of the game are missing:', error);
  return new Promise(() => {});
}
