/*
 * Starts adding a date, or fetches the saved ones. For the latter it asks the bank, restores the
 * texts that the customer wrote, and hands the whole list to the screen behind `savedDates`. With
 * no dates the customer gets a message and stays on the menu.
 */
import { listDates, type SavedDate } from '../../bank/specialDates.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { asReceived } from '../../runtime/server/usualForms.ts';
import { asText } from '../../runtime/values.ts';
import { reportTap } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { openSpecialDates } from './entries.ts';
import { savedDates } from './shared/screens.ts';

/**
 * The customer's texts may look like an amount: "10,000". The bank finds a date by its name, so the name must stay as
 * written.
 */
function asWritten(date: SavedDate): SavedDate {
  // Just these two members go back to what was received; the others, such as the amount, stay as
  // `callBank` returned them.
  const { SubCatDispname, Remarks } = asReceived(date);
  return { ...date, SubCatDispname: asText(SubCatDispname), Remarks: asText(Remarks) };
}

export const backPressed = wayBack({});

export async function onSelectMenu(entry: 'add' | 'view'): Promise<void> {
  if (entry === 'add') {
    reportTap('remind_me_add');
    await openSpecialDates('INIT');
  } else {
    reportTap('remind_me_edit');
    await ViewFetchDetails();
  }
}

async function ViewFetchDetails(): Promise<void> {
  const SpecialDateReq = { serviceInterfaceName: 'View_Special_Date' } as const;
  const reply = await callBank(listDates, { SpecialDateReq });
  if (!reply) return;
  // A response without a list counts as an empty one, and so leads to the message below.
  const dates = (reply.SpecialDateRes.response?.data ?? []).map(asWritten);
  if (dates.length > 0) savedDates.open(dates);
  else await tell('PLQ-INFORMATION', 'You have no special dates yet. Add one, and we will remind you of it.');
}
