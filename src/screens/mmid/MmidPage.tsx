import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { mmidCancel, mmidGenerate, mmidView } from './MMIDGenerate.ts';

/** The selected account's MMID, or the button to get one. */
export function MmidPage({ title }: { title: string }) {
  return (
    <Screen
      title={title}
      footer={
        <>
          <Button id="generateMmid" hidden run={mmidGenerate}>
            Generate MMID
          </Button>
          <Button id="cancelMmid" hidden look="secondary" run={mmidCancel}>
            Cancel MMID
          </Button>
        </>
      }
    >
      <AccountChooser id="FromAccRow" title="Account" balance="none" />
      <Card id="mmidPanel" hidden>
        <p class="mmid">
          <small>MMID</small>
          <output id="mmid" />
        </p>
        <p>
          Anyone with this number and your registered mobile number can send money to the account instantly.
        </p>
      </Card>
      <EmptyState id="noMmidPanel" hidden icon="identity" title="No MMID for this account">
        <p>With an MMID, people can send you money without knowing your account number.</p>
      </EmptyState>
      <LoadFailure id="mmidFailed" hidden title="We couldn't load your MMID" run={mmidView} />
    </Screen>
  );
}
