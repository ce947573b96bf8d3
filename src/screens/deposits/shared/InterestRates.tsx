/*
 * Shows the interest rates in tabs, with one panel and one table for each type of deposit. All ids
 * are built from the `tables` list: 'senior' gives seniorTab, seniorPanel, seniorRates and
 * seniorRatesNone. The tables and the texts for missing rates are laid out here without data.
 */
import type { InterestRate } from '../../../bank/deposits.ts';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { Table } from '../../../kit/list/Table.tsx';
import { Notice } from '../../../kit/notice/Notice.tsx';
import { Tabs } from '../../../kit/tabs/Tabs.tsx';

const rate = fieldsOf<InterestRate>();

/**
 * The order matters: the first entry's panel is visible at the start, the others begin hidden. An
 * id is also part of the table's `node`, so changing it affects more than the markup.
 */
const tables = [
  { id: 'domestic', label: 'Domestic' },
  { id: 'flexi', label: 'Flexi' },
  { id: 'nonResident', label: 'NRE' },
  { id: 'senior', label: 'Seniors' },
];

/** What the bank pays on deposits. `fetchInterestRates` fills it. */
export function InterestRates() {
  return (
    <>
      <Tabs
        label="Types of deposit"
        tabs={tables.map(({ id, label }) => ({ id: `${id}Tab`, label, panel: `${id}Panel` }))}
      />
      {tables.map(({ id, label }, index) => (
        <div
          key={id}
          id={`${id}Panel`}
          class={index === 0 ? undefined : 'dispnone'}
          role="tabpanel"
          aria-labelledby={`${id}Tab`}
        >
          <Table
            id={`${id}Rates`}
            label={label}
            node={`${id}Rates`}
            iface="DepositInterestRateCustom"
            columns={[
              { title: 'Period', cell: <Text field={rate.Period} /> },
              { title: '% p.a.', cell: <Text field={rate.Rate} />, number: true },
            ]}
          />
          <p id={`${id}RatesNone`} class="dispnone">
            The bank has no rates for these deposits at the moment.
          </p>
        </div>
      ))}
      <Notice>You get the rate that applies on the day you open the deposit.</Notice>
    </>
  );
}
