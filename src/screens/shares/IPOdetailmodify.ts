import { wayBack } from '../../kit/views/wayBack.ts';
import { returnTo } from '../../shell/screens.ts';
import { keptApplication, showApplication } from './shared/applications.ts';

const toList = () => returnTo('viewIPOdetail');
export const backPressed = wayBack(toList);

export async function IPOdetailmodify_Shown(): Promise<void> {
  if (keptApplication())
    await showApplication({ afterFailure: (code) => code !== 'PLQ-NETWORKERROR' && toList() });
}
