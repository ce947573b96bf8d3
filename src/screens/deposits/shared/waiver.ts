import type { TaxWaiver, WaiverOffer } from '../../../bank/deposits.ts';
import { checkTerms, chosenOption } from '../../../kit/field/values.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { chosenRecord, setChosen } from '../../../shell/chosen.ts';
import { isPossible } from './taxWaiver.ts';

export const isWaiverOffered = ({ TDSWaiverDisFlag }: WaiverOffer): boolean => TDSWaiverDisFlag === 'Y';

/** Keeps the bank's data about the customer for the next step. */
export function startWaiver({ TDSWaiverRespone }: WaiverOffer): void {
  setChosen(
    document.getElementById('waiver')!,
    TDSWaiverRespone === undefined ? undefined : { ...TDSWaiverRespone },
  );
  chooseWaiver();
}

/** Shows what the customer must declare, or why they can't. */
function chooseWaiver(): void {
  const waiver = chosenRecord<TaxWaiver>('waiver');
  const isWanted = chosenOption('waiver') === 'Y';
  if (isWanted) fernlight.app.showTDSDetails(waiver);
  showIf(isWanted && isPossible(waiver), 'tdsDetails_row_main_div');
  showIf(isWanted && !isPossible(waiver), 'waiverRefused');
}

/** The answer to the step; undefined while a declaration is missing. */
export function readWaiver(): 'Y' | 'N' | undefined {
  if (chosenOption('waiver') !== 'Y') return 'N';
  const isDeclared = isPossible(chosenRecord<TaxWaiver>('waiver'));
  return isDeclared && checkTerms('waiverDeclared', 'Kindly accept the Declaration') ? 'Y' : undefined;
}

publish(fernlight.app, { chooseWaiver });
