const holders = '.chooser, .page-body, .view-body';

/**
 * Marks the parents of `alone` notices, so that no form is sent without its data. The buttons stay if the notice is
 * hidden or on another tab. The oldest web views have no selector for this.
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

/** Watches all pages for such notices. The start page calls it once. */
export function listenToNotices(): void {
  const changes = { subtree: true, childList: true, attributeFilter: ['class'] };
  new MutationObserver(markMissing).observe(document.getElementById('pt-main')!, changes);
}
