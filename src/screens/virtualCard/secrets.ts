import { meant, statuses } from '../../bank/answers.ts';
import { revealCard, type Secrets, type VirtualCardAnswer } from '../../bank/virtualCard.ts';
import { authorise, type PanelService } from '../../kit/authorise/authorise.ts';
import { tellRefusal } from '../../kit/authorise/sendOnce.ts';
import type { Views } from '../../kit/views/views.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { cardInView } from './card.ts';

const masks = { number: '**** **** **** ****', cvv: '***' };

let isShown = false;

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
export const mayTryAgain = ({ Status, StatusCode }: VirtualCardAnswer): boolean =>
  meant(Status, statuses) === 'success' && StatusCode === '1';

/**
 * The behaviour of the eye beside a card's number. `names` are the flow's names in the current view; `refused` runs
 * after telling the customer why they can't see the number.
 */
export function secretsToggle(
  views: Views<string>,
  names: () => PanelService['names'],
  refused: () => void,
): (eye: Element) => void {
  let box: ParentNode;
  const panel = authorise(() => ({ ...revealCard, names: names() }), {
    says: revealCard.says,
    views,
    kind: 'inquiry',
    subject: () => 'To see your card number',
    request() {
      const card = cardInView();
      return (
        card && {
          Request: { Type: 'CVVView', RefNum: card.referenceNumber, AccountNo: card.AccountNumber },
          AppVersion: fernlight.plugin.getAppversion(),
        }
      );
    },
    staysOpen: (_outcome, answer: VirtualCardAnswer) => mayTryAgain(answer),
    result(outcome, answer: Secrets) {
      const isOpen = mayTryAgain(answer);
      if (!isOpen) panel.leave();
      if (outcome.verdict === 'success') {
        write({ number: answer.Response!.CardNumber, cvv: answer.Response!.CVVValue }, box);
      } else void tellRefusal(outcome).then(() => isOpen || refused());
    },
  });
  return (eye) => {
    if (isShown) {
      hideSecrets();
      return;
    }
    box = eye.closest('.card-secrets')!.parentElement!;
    panel.start();
  };
}
