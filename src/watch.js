// Runs before the game's own code and needs none of it: when the first files don't arrive, the page asks for them once
// more by itself, and then says what is wrong.
window.addEventListener(
  'error',
  ({ target }) => {
    if (target instanceof HTMLLinkElement && target.rel === 'stylesheet' && !target.href.includes('?')) {
      target.href += '?again';
    }
    if (!(target instanceof HTMLScriptElement)) return;
    if (!history.state?.again) {
      history.replaceState({ again: true }, '');
      setTimeout(() => location.reload(), 1000);
      return;
    }
    const opening = document.querySelector('.opening');
    opening.className = 'failure';
    opening.firstChild.data = '游戏文件没有下载成功，请检查网络后重试。';
  },
  true,
);
