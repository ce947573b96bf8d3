import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { keptApplication, showApplication } from './shared/applications.ts';

const toList = () => fernlight.util.launchScreen('viewIPOdetail', 10);
export const backPressed = wayBack(toList);

export async function IPOdetailmodify_Shown(): Promise<void> {
  if (keptApplication())
    await showApplication({ afterFailure: (code) => code !== 'PLQ-NETWORKERROR' && toList() });
}
