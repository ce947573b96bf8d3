import { fernlight, publish } from '../../runtime/namespace';
import { watchScreen } from '../../shell/page';
import { askManual } from './shared/manual';

async function userManualpdfDownload(): Promise<void> {
  fernlight.app.common.setGACustEvntScr('user_manual', 'user_manual_click');
  const hasLeft = watchScreen();
  const reply = await askManual({ type: 'init' });
  if (!reply || hasLeft()) return;
  globalThis.UserManualDetails = reply.UserManualDetails ?? [];
  fernlight.util.launchScreen('UserManual', 9);
}

const app = { userManualpdfDownload };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace' {
  interface App extends Published {}
}
