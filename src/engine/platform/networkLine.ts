import { host } from '../host';
import type { Downloads } from './Downloads';

/** Says on the page that the network keeps the game waiting, for as long as it does. */
export function showNetworkTrouble(downloads: Downloads): void {
  const line = document.createElement('p');
  line.className = 'network';
  line.setAttribute('role', 'status');
  line.textContent = '网络不太通畅，正在继续尝试…';
  host.setInterval(() => {
    if (downloads.stalled === line.isConnected) return;
    if (downloads.stalled) document.body.append(line);
    else line.remove();
  }, 1000);
}
