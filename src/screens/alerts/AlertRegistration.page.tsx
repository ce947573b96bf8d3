/*
 * Lays out the alerts of one account: a chooser, a summary that the script fills and a failure
 * notice that starts hidden. The notice's retry runs the same enquiry that fills the summary, and
 * the footer button opens the form for changes.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { AlertEnquiry, confAlert } from './AlertRegistration.ts';

export default (
  <Screen title="Your alerts" footer={<Button run={confAlert}>Change alerts</Button>}>
    <AccountChooser id="FromAccRow" title="Account" balance="shown" />
    <Summary id="alerts" />
    <LoadFailure id="alertsFailed" hidden title="We couldn't load your alerts" run={AlertEnquiry} />
  </Screen>
);
