import { typedIn } from '../../runtime/page/text.ts';
import { ask } from '../../shell/question.ts';

/** Leads out of a form with these fields. Asks first if the customer has filled in any. */
export function leaveForm(fields: string[], leave: () => void): () => Promise<void> {
  return async () => {
    const isFilled = fields.some((id) => typedIn(id) !== '');
    const labels = { yes: 'OK', no: 'Cancel' };
    if (!isFilled || (await ask('Do you want to cancel the Operation?', labels, 'PLQ-CONF-001'))) leave();
  };
}
