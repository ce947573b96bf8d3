import type { Biller } from '../../bank/billerRecords.ts';

/** Every mark of the page is about the chosen biller. */
export function showNetworkMark(biller?: Biller): void {
  for (const mark of document.querySelectorAll('.network-mark')) {
    mark.classList.toggle('dispnone', biller?.isbillerbbps !== 'Y');
  }
}
