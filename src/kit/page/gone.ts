/**
 * Runs once an element has left the page with its screen. Widgets that listen to the whole window would otherwise
 * keep it alive, along with the customer's data in it. Returns a function that cancels this.
 */
export function whenGone(element: Element, act: () => void): () => void {
  const page = element.closest('.pt-page');
  if (!page) return () => {};
  const leaving = new MutationObserver(() => {
    if (element.isConnected) return;
    leaving.disconnect();
    act();
  });
  leaving.observe(page, { childList: true });
  return () => leaving.disconnect();
}
