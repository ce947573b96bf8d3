import { Screen } from '../../kit/page/Screen.tsx';
import { DateKinds } from './DateKinds.tsx';

export default (
  <Screen title="Special dates">
    <DateKinds />
  </Screen>
);
