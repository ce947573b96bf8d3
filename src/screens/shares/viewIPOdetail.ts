import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fetchApplications } from './shared/applications.ts';
import { placedApplication } from './shared/screens.ts';

export const backPressed = wayBack({ screen: 'EasbaMenu' });

export async function loadIPOBids(): Promise<void> {
  const applications = await fetchApplications();
  if (applications) fillList('ipoBids', applications);
  else listFailed('ipoBids');
}

export function viewIPOBid(row: Element): void {
  placedApplication.open(recordOf(row));
}

export { loadIPOBids as load_viewIPOdetail };
