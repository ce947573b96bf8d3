import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { openScreen } from '../../shell/screens.ts';
import { fetchApplications, keepApplication } from './shared/applications.ts';

export const backPressed = wayBack({ screen: 'EasbaMenu' });

export async function loadIPOBids(): Promise<void> {
  const applications = await fetchApplications();
  if (applications) fillList('ipoBids', applications);
  else listFailed('ipoBids');
}

export function viewIPOBid(row: Element): void {
  keepApplication(recordOf<object>(row));
  openScreen('IPOdetailmodify');
}

export { loadIPOBids as viewIPOdetail_Shown };
