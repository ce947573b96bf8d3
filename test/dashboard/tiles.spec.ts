/*
 * Checks how the labels that the bank sends for the dashboard become rows of tiles, and which
 * labels have a caption at all.
 */
import { expect, test } from '@playwright/test';
import { tileRows } from '../../src/screens/dashboard/menuGrids.ts';
import { captionOf } from '../../src/screens/dashboard/shared/menu.ts';

const repeated = (count: number) => Array(count).fill('UPI').join(',');

test('tiles come in full rows, by the part of the dashboard they belong to', () => {
  // Labels that don't fill a row are dropped: sixteen quick actions give two rows, seven give
  // none. The row length depends on the part, as four labels fill a row of bottomDeck but not of
  // payDeck.
  const cases: [header: string, labels: string, list: string, rows: number][] = [
    ['Quick Actions', repeated(16), 'quickActions', 2],
    ['Quick Actions', repeated(7), 'quickActions', 0],
    ['Cards', repeated(6), 'categories', 1],
    ['userPerferenceBottomDeck', repeated(4), 'bottomDeck', 1],
    ['userPerferenceBottomDeckPay', repeated(4), 'payDeck', 0],
    ['userPerferenceBottomDeckPay', repeated(5), 'payDeck', 1],
  ];
  for (const [header, dashboardDisplay, list, rows] of cases) {
    expect(tileRows([{ header, dashboardDisplay }])[list], `${header}: ${dashboardDisplay}`).toHaveLength(
      rows,
    );
  }
});

test('only labels that this version knows have a tile', () => {
  // The label toString is a member of every plain object, so a careless lookup would return a
  // function instead of undefined.
  const labels = ['Deposits', 'DIGITAL_REKYC', 'Moon travel', 'toString', 'BHIM UPI'];
  expect(labels.map(captionOf)).toEqual(['Deposits', 'Digital Re-KYC', undefined, undefined, undefined]);
});
