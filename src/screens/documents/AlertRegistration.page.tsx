/*
 * Lays out an account chooser above a summary that starts empty, with a hidden notice for failed
 * loading. Its handlers are given by name, so renaming one means changing the string here too.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { LoadFailure } from '../../kit/emptyState/LoadFailure';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Your alerts" footer={<Button run="confAlert">Change alerts</Button>}>
    <AccountChooser id="FromAccRow" title="Account" />
    <Summary id="alerts" />
    <LoadFailure id="alertsFailed" hidden title="Your alerts didn't arrive" run="AlertEnquiry" />
  </Screen>
);
