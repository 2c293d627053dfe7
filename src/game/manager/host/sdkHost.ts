import { host } from '../../../engine';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { installZBHost, type ZBEmbedder, type ZBHttpRequest, type ZBSocket } from '../../../zbsdk/ZBHost';

/** Browsers send only small bodies on after the page has closed. */
const KEEPALIVE_CHARACTERS = 20000;

/** Lends the page to the SDK layer: the engine's clock, timers, chance and storage, and the browser's network. */
export function connectSdkHost(): void {
  installZBHost({
    now: () => host.now(),
    random: () => host.random(),
    setInterval: (callback, ms) => host.setInterval(callback, ms),
    clearInterval: (id) => host.clearInterval(id),
    storage: {
      getItem: (key) => host.storage.getItem(key),
      setItem: (key, value) => host.storage.setItem(key, value),
    },
    fetchText,
    loadScript,
    openSocket: (address) => new WebSocket(address) as unknown as ZBSocket,
    watchPage,
    copyText,
    readText: async () => navigator.clipboard.readText(),
    share: typeof globalThis.navigator?.share === 'function' ? share : null,
    getEmbedder,
    confirm: (text) => globalThis.confirm?.(text) ?? true,
    alert: (text) => globalThis.alert?.(text),
    getCanvas: () => mgrDirector.getCanvas(),
    getScreenSize,
    saveFile,
  });
}

async function fetchText({ url, body, signal }: ZBHttpRequest): Promise<string> {
  const form = { 'Content-Type': 'application/x-www-form-urlencoded;charset=UTF-8' };
  const post = { method: 'POST', headers: form, body, keepalive: (body?.length ?? 0) < KEEPALIVE_CHARACTERS };
  const options: RequestInit = { signal, cache: 'no-store', credentials: 'omit' };
  const reply = await fetch(url, body === undefined ? options : { ...options, ...post });
  if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
  return reply.text();
}

/** only from this page's own server, this machine, or over a line that nobody can change */
function loadScript(address: string, onLoad: () => void, bAnonymous: boolean): () => void {
  const { protocol, origin, hostname } = new URL(address, location.href);
  const bOwn = protocol === 'http:' && (origin === location.origin || /^(localhost|127\.0\.0\.1)$/.test(hostname));
  if (protocol !== 'https:' && !bOwn) throw new Error('no safe address');
  const script = document.createElement('script');
  script.defer = true;
  if (bAnonymous) script.crossOrigin = 'anonymous';
  script.addEventListener('load', onLoad);
  script.src = address;
  document.head.append(script);
  return () => script.remove();
}

/** The scene hears of each real change once, and lives as long as the page. */
function watchPage(onShow: () => void, onHide: () => void): void {
  const scene = mgrDirector.getCanvas().parent;
  scene?.on('shown', onShow);
  scene?.on('hidden', onHide);
}

/** the browser's own sheet; closed without a choice it rejects */
const share = (text: string): Promise<boolean> =>
  navigator.share({ title: document.title, text, url: location.href }).then(
    () => true,
    () => false,
  );

/** It calls itself `embeddingGame`, on the page or on the object that mini-game runtimes give their games. */
function getEmbedder(): ZBEmbedder | null {
  const page = globalThis as { embeddingGame?: ZBEmbedder; wx?: { embeddingGame?: ZBEmbedder } };
  return page.embeddingGame ?? page.wx?.embeddingGame ?? null;
}

/** the game's picture on the page, without the border around it */
function getScreenSize(): { width: number; height: number } {
  const picture = globalThis.document?.querySelector('canvas.game');
  return { width: picture?.clientWidth ?? 0, height: picture?.clientHeight ?? 0 };
}

function saveFile(name: string, text: string): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([text], { type: 'application/json' }));
  link.download = name;
  link.click();
  URL.revokeObjectURL(link.href);
}

/** The way to copy that works in every browser and outside of secure pages. */
function copyText(text: string): boolean {
  if (typeof document === 'undefined') return false;
  const input = document.createElement('textarea');
  input.value = text;
  input.style.cssText = 'position:fixed;opacity:0';
  document.body.append(input);
  input.select();
  try {
    return document.execCommand('copy');
  } catch {
    return false;
  } finally {
    input.remove();
  }
}
