import type { ComponentChildren } from 'preact';
import { Button } from '../../kit/button/Button.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import { tabTurned, viewBills } from './billerTabs.ts';
import { RegisteredBillers } from './shared/RegisteredBillers.tsx';

interface Props {
  /** Continues with the form. */
  run: Operation;
  children: ComponentChildren;
  /** What can be done with a registered biller, by a tap on its row or by controls in it. */
  list: Parameters<typeof RegisteredBillers>[0];
}

/** The form for another biller, beside the registered ones. `billerTabs.ts` is its behaviour. */
export function BillerTabs({ run, children, list }: Props) {
  return (
    <View
      name="form"
      front
      footer={
        <>
          <Button id="proceedButton" run={run}>
            Proceed
          </Button>
          <Button id="billsButton" hidden run={viewBills}>
            Show bills
          </Button>
        </>
      }
    >
      <Tabs
        label="Billers"
        tabs={[
          { id: 'newTab', label: 'New biller', panel: 'newPanel' },
          { id: 'registeredTab', label: 'Your billers', panel: 'registeredPanel' },
        ]}
        run={tabTurned}
      />
      <div id="newPanel">{children}</div>
      <div id="registeredPanel" class="dispnone">
        <RegisteredBillers {...list} />
      </div>
    </View>
  );
}
