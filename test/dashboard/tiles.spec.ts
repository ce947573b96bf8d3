import { expect, test } from '@playwright/test';
import { tileGroups } from '../../src/screens/dashboard/menuGrids.ts';
import '../../src/screens/dashboard/shared/tiles.ts';

const repeated = (count: number) => Array(count).fill('UPI').join(',');

test('tiles come in groups, by the part of the dashboard they belong to, also if one has been withdrawn', () => {
  const cases: [header: string, labels: string, list: string, groups: number][] = [
    ['Quick Actions', repeated(16), 'QuickActionRes', 2],
    ['Quick Actions', repeated(7), 'QuickActionRes', 1],
    ['Cards', repeated(6), 'userPreferenceRes', 1],
    ['userPerferenceBottomDeck', repeated(4), 'BottomDeck', 1],
    ['userPerferenceBottomDeckPay', repeated(4), 'BottomDeckPay', 1],
    ['userPerferenceBottomDeckPay', repeated(5), 'BottomDeckPay', 1],
  ];
  for (const [header, dashboardDisplay, list, groups] of cases) {
    expect(tileGroups([{ header, dashboardDisplay }])[list], `${header}: ${dashboardDisplay}`).toHaveLength(
      groups,
    );
  }
});

test('a label gives its tile a picture and a text; an unknown one leaves it empty', () => {
  const dashboardDisplay = 'Deposits, DIGITAL_REKYC ,Moon travel,toString';
  const rows = ['userPerferenceBottomDeck', 'Savings'].map((header) => ({ header, dashboardDisplay }));
  const { BottomDeck, userPreferenceRes } = tileGroups(rows);
  expect(BottomDeck[0].BottomDeckicon1).toBe('deposit-new-footer.svg');
  expect(userPreferenceRes).toEqual([
    {
      header: 'Savings',
      dashboardDisplayicon1: 'deposit-new.svg',
      dashboardDisplay1: 'Deposits',
      dashboardDisplayicon2: 'RE_KYC.svg',
      dashboardDisplay2: 'Digital Re-KYC',
      dashboardDisplayicon3: '',
      dashboardDisplay3: '',
      dashboardDisplayicon4: '',
      dashboardDisplay4: '',
    },
  ]);
});
