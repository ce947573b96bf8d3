import { bank } from '../../../appconfig/bank.ts';
import { askPhone } from '../../../bridge/askPhone.ts';
import { revealApp } from '../../../runtime/reveal.ts';
import { reportStep } from '../../../shell/analytics.ts';

/** The start waits no longer than this for an answer that may not come. */
const patience = 3000;

export async function withinPatience<Answer>(
  answer: Promise<Answer>,
  longest = patience,
): Promise<Answer | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const giveUp = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), longest);
  });
  try {
    return await Promise.race([answer, giveUp]);
  } finally {
    clearTimeout(timer);
  }
}

/** Whether the container reaches an address. */
async function answers(URL: string): Promise<boolean> {
  const action = 'MAINTENANCEMODEURLSTATUS';
  const answer = await withinPatience(askPhone('nativeServiceExt', { action, URL }));
  return answer?.ok === true && answer.reply.status === 'success';
}

/** While its services are down for maintenance, the bank shows a page. Returns whether the app stops there. */
export async function showsMaintenancePage(): Promise<boolean> {
  if (!(await answers(bank.webServer)) || !(await answers(bank.maintenancePage))) return false;
  reportStep('launch_maintaincemode_screen');
  revealApp();
  const page = askPhone('launchWebview', {
    URL: bank.maintenancePage,
    titleText: 'Maintenance',
    showAlert: 'NO',
    alertMsg: '',
    cancelButton: 'N',
    cancelButtonCallback: 'Y',
  });
  // Without that page, the app starts as usual.
  return (await withinPatience(page))?.ok !== false;
}
