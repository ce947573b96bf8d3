/*
 * Shows and hides the number and CVV of the selected card behind an eye button. A tap either masks
 * them at once or asks the customer to authorise, then writes the reply into the box around that
 * eye. One flag is shared by all the eyes, so every change of the texts has to go through the same
 * writer.
 */
import { meant, statuses } from '../../bank/answers.ts';
import type { OrderService } from '../../bank/service.ts';
import { revealCard, type VirtualCardAnswer } from '../../bank/virtualCard.ts';
import { authorise } from '../../kit/authorise/authorise.ts';
import { tellRefusal } from '../../kit/authorise/sendOnce.ts';
import type { Views } from '../../kit/views/views.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { cardInView } from './card.ts';

const masks = { number: '**** **** **** ****', cvv: '***' };

let isShown = false;

/**
 * Masks go to the whole document and real values to a single box, so the box alone tells whether
 * secrets are now shown. Calling it with real values and no box would set the flag wrongly.
 */
function write({ number, cvv }: typeof masks, box: ParentNode = document): void {
  isShown = box !== document;
  for (const element of box.querySelectorAll('.card-secret-number')) element.textContent = number;
  for (const element of box.querySelectorAll('.card-secret-cvv')) element.textContent = cvv;
  for (const eye of box.querySelectorAll('.card-secrets use')) {
    eye.setAttribute('href', isShown ? '#icon-hide' : '#icon-show');
  }
}

export function hideSecrets(): void {
  write(masks);
}

/** The service has run and refuses: the customer can try again with the panel open. */
export const mayTryAgain = ({ Status, StatusCode }: Partial<VirtualCardAnswer> = {}): boolean =>
  meant(Status, statuses) === 'success' && StatusCode === '1';

/**
 * The behaviour of the eye beside a card's number. `names` are the flow's names in the current view; `refused` runs
 * after telling the customer why they can't see the number.
 */
export function secretsToggle(
  views: Views<string>,
  names: () => OrderService['names'],
  refused: () => void,
): (eye: Element) => Promise<void> {
  // Without a selected card there is no request to send.
  function request(): object | undefined {
    const card = cardInView();
    return (
      card && {
        Request: { Type: 'CVVView', RefNum: card.referenceNumber, AccountNo: card.AccountNumber },
        AppVersion: fernlight.plugin.getAppversion(),
      }
    );
  }
  return async (eye) => {
    if (isShown) {
      hideSecrets();
      return;
    }
    const box = eye.closest('.card-secrets')!.parentElement!;
    const answered = await authorise(
      { ...revealCard, names: names() },
      {
        views,
        request,
        kind: 'inquiry',
        name: 'To see your card number',
        // Without an answer there is no status code to match '1', so the panel doesn't stay open.
        staysOpen: (_outcome, answer) => mayTryAgain(answer as VirtualCardAnswer),
      },
    );
    // An authorisation that ends without an answer changes nothing on the page.
    if (answered?.verdict === 'success') {
      const { CardNumber: number, CVVValue: cvv } = answered.reply.Response!;
      write({ number, cvv }, box);
    } else if (answered) {
      await tellRefusal(answered);
      refused();
    }
  };
}
