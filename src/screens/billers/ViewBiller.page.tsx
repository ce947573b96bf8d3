/*
 * Adds a delete button to the shared list of registered billers; its handler asks before anything
 * is deleted.
 */
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { RegisteredBillers } from './shared/RegisteredBillers.tsx';
import { deleteRegistered } from './ViewBiller.ts';

export default (
  <Screen title="View billers">
    <RegisteredBillers tools={<HeaderButton icon="delete" label="Delete" run={deleteRegistered} />} />
  </Screen>
);
