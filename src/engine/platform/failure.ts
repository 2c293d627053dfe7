/** Tells the player on the page itself why there is no game. */
export function showFailure(text: string): void {
  const box = document.createElement('p');
  box.className = 'failure';
  box.setAttribute('role', 'alert');
  box.textContent = text;
  document.body.append(box);
}
