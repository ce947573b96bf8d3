import { fernlight, publish } from '../../runtime/namespace.ts';
import { hide, show } from '../../runtime/page/visibility.ts';

/** What continues when the customer tries again, by the notice with the button. */
const waiting = new WeakMap<Element, () => void>();

/**
 * Fetches what a page can't do without. If it doesn't arrive, the `LoadFailure` with this id says so, and its button
 * fetches it again. The function only returns with the data, so callers don't handle failures.
 */
export async function fetchFor<Found>(
  failureId: ElementId,
  fetch: () => Promise<Found | undefined>,
): Promise<Found> {
  const notice = document.getElementById(failureId);
  for (;;) {
    const found = await fetch();
    if (found !== undefined) {
      if (notice?.isConnected) hide(failureId);
      return found;
    }
    await new Promise<void>((tried) => {
      if (!notice?.isConnected) return;
      waiting.set(notice, tried);
      show(failureId);
    });
  }
}

export function fetchAgain(button: Element): void {
  const notice = button.closest('.empty-state');
  if (notice) waiting.get(notice)?.();
}

publish(fernlight.app, { fetchAgain });
