const holders = '.chooser, .page-body, .view-body';

/**
 * Marks what holds a notice that stands alone, so that nobody sends a form without its data. The buttons stay while the
 * notice is on another tab, or hidden. The oldest web views have no selector for this.
 */
function markMissing(): void {
  const notices = [...document.querySelectorAll('.empty-state-alone')].filter(
    (notice) => !notice.closest('.dispnone'),
  );
  for (const holder of document.querySelectorAll(holders)) {
    const isMissing = notices.some((notice) => holder.contains(notice));
    holder.classList.toggle('is-missing', isMissing);
  }
}

/** Follows what appears on the pages. The start page calls it once. */
export function listenToNotices(): void {
  const changes = { subtree: true, childList: true, attributeFilter: ['class'] };
  new MutationObserver(markMissing).observe(document.getElementById('pt-main')!, changes);
}
