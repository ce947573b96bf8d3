/**
 * Runs once an element has left the page with its screen. Widgets that listen to the whole window would keep it
 * alive, and what it shows of the customer. Answers what calls it off.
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
