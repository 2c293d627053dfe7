const PAUSE = 2000;

/**
 * Makes sure that the page wears its styles: `watch.js` puts them on, but may get lost as they may. They are far smaller
 * than the code that asks here, so that styles which haven't come by now are asked for again.
 */
export function wearStyles(): void {
  const styles = document.querySelector<HTMLLinkElement>('link[rel=stylesheet]');
  if (!styles) return;
  const file = styles.href.split('?')[0];
  let tries = 0;
  const putOn = () => {
    styles.media = 'all';
  };
  const ask = () => {
    styles.href = `${file}?again=${++tries}`;
  };
  if (hasCome(styles)) putOn();
  else {
    styles.onload = putOn;
    styles.onerror = () => setTimeout(ask, PAUSE);
    ask();
  }
}

/** Some browsers have an empty sheet of a lost file; others let nobody read one that is still on its way. */
function hasCome({ sheet }: HTMLLinkElement): boolean {
  try {
    return !!sheet?.cssRules.length;
  } catch {
    return false;
  }
}
