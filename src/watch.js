// Runs before the game's own code and needs none of it. When the first files don't arrive, the page asks for them once
// more by itself, and then says what is wrong. Browsers that can't read the game have to read this: it uses old words.
(function () {
  var TOO_OLD = '这个浏览器太旧了，打不开游戏。请更新手机系统或浏览器，或换一个浏览器再试。';
  var LOST = '游戏文件没有下载成功，请检查网络后重试。';

  function tell(text) {
    var opening = document.querySelector('.opening');
    if (!opening) return;
    opening.className = 'failure';
    opening.firstChild.data = text;
  }

  // what can't be read, and functions that there aren't
  function judge(error) {
    if (/SyntaxError|ReferenceError|not a (function|constructor)/.test(String(error))) tell(TOO_OLD);
  }

  function onLost(file) {
    if (file.rel === 'stylesheet' && file.href.indexOf('?') < 0) file.href += '?again';
    if (file.tagName !== 'SCRIPT') return;
    if (history.state && history.state.again) {
      tell(LOST);
      return;
    }
    history.replaceState({ again: true }, '');
    setTimeout(function () {
      location.reload();
    }, 1000);
  }

  // for print they hold up nothing
  var styles = document.querySelector('link[media=print]');
  function putOn() {
    styles.media = 'all';
  }
  if (styles.sheet) putOn();
  else styles.onload = putOn;

  window.addEventListener(
    'error',
    function (event) {
      if (event.target === window) judge(event.error || event.message);
      else onLost(event.target);
    },
    true,
  );
  window.addEventListener('unhandledrejection', function (event) {
    judge(event.reason);
  });
  if (!('noModule' in document.createElement('script'))) tell(TOO_OLD);
})();
