import { host } from '../host';

const REASONS = {
  browser: {
    log: 'this browser is too old:',
    text: '这个浏览器太旧了，打不开游戏。请更新手机系统或浏览器，或换一个浏览器再试。',
  },
  webgl: {
    log: 'no WebGL, no game:',
    text: '这台设备的浏览器无法显示游戏画面（缺少 WebGL），请更新浏览器或换一个浏览器再试。',
  },
  files: {
    log: 'files of the game are missing:',
    text: '游戏文件没有下载成功，请检查网络后重试。',
  },
} as const;

/** how browsers speak of a function that they don't have; of lost files they speak otherwise */
const LACKING = /ReferenceError|not a (function|constructor)/;

/**
 * Tells the player on the page itself why there is no game. Files that didn't come are asked for once more by
 * themselves. Nothing goes on after it: the promise stays open.
 */
export function giveUp(cause: keyof typeof REASONS, error: unknown): Promise<never> {
  const reason = cause === 'files' && LACKING.test(String(error)) ? 'browser' : cause;
  const { log, text } = REASONS[reason];
  host.error(log, error);
  if (reason !== 'files' || !startAgain()) tell(text);
  return new Promise(() => {});
}

function tell(text: string): void {
  // what fails later follows from what failed first
  if (document.querySelector('.failure')) return;
  document.querySelector('canvas.game')?.remove();
  document.querySelector('.opening')?.remove();
  const box = document.createElement('p');
  box.className = 'failure';
  box.setAttribute('role', 'alert');
  box.textContent = text;
  const retry = document.createElement('a');
  retry.href = '';
  retry.textContent = '重试';
  box.append(retry);
  document.body.append(box);
}

/** Loads the page once more; false when that was done already. `watch.js` does the same for the first files. */
function startAgain(): boolean {
  if (history.state?.again) return false;
  history.replaceState({ again: true }, '');
  host.setTimeout(() => location.reload(), 1000);
  return true;
}
