/*
 * Supplies the shared deletion with what is particular to these billers: a question that shows the
 * biller's short name, and the request for the bank.
 */
import { deleteOwnBiller } from '../../bank/registrations.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { ask } from '../../shell/question.ts';
import { deletion } from './deletion.ts';

export const deleteRegistered = deletion(deleteOwnBiller, {
  confirmed: ({ short_name }) => ask(short_name, undefined, 'VYL-BP-DB'),
  request({ billeraccountid: billerAccountId }) {
    const { custId } = Qzr.custDetails;
    // The same customer ID fills both userId and customerId.
    return { Biller: { userId: custId, customerId: custId, billerAccountId } };
  },
});

export const backPressed = wayBack({ screen: 'ManageBillers' });

export { showRegistered as load_ViewBiller, showRegistered } from './shared/registrationList.ts';
