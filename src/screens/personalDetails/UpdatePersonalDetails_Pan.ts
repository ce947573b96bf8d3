/*
 * Links a PAN to the customer once the bank has verified it. Verify first checks both entries,
 * then has the PAN checked, and last asks whether another customer has it; only a free PAN is
 * recorded as proved and its fields locked. readForm repeats the entry check and demands that
 * proof, the document and the consent before updateFlow goes on to the confirmation and the
 * request.
 */
import { checkPan } from '../../bank/personalDetails.ts';
import type { Documents } from '../../bank/serviceRequests.ts';
import { checkTerms } from '../../kit/field/values.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { defineProof } from '../../kit/serviceRequest/proof.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { reportTap } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { askDeDupe } from './shared/deDupe.ts';
import { checkTwice, lockFields } from './shared/numberFields.ts';
import { defineProved } from './shared/proved.ts';
import { updateFlow } from './shared/update.ts';

interface NewPan {
  pan: string;
  documents?: Documents;
}

const fields = ['Enter_pan', 'ReEnter_pan'] as const;
/**
 * The type is fixed, so there is no choice to read from the page. That is why NewPan has no field
 * for it and the confirmation names the document outright.
 */
const proof = defineProof({ service: 'PAN_UPDATE', type: 'PAN' });
/**
 * Reads the second field. It stands for both, because checkTwice rejects entries that differ.
 */
const typedPan = () => typedIn('ReEnter_pan');
const proved = defineProved(typedPan);

export const { proceed, leave, backPressed } = updateFlow<NewPan>({
  name: 'PAN',
  readForm,
  proof,
  rows: ({ pan }) => [
    ['PAN', pan],
    ['Document', 'PAN'],
  ],
  confirmed: 'update_pan_confirm',
  service: 'PAN_UPDATE',
  callId: '',
  step: 'SXE_RXT_PXN_UXE',
  parameters: ({ pan }) => ({ PAN: pan }),
});

export const UpdatePersonalDetails_Pan_Shown = offerLogout;

function isPanRight(): boolean {
  reportTap('update_pan_verify');
  // Serves both verifying and submitting, so the two can't disagree on what a right PAN is. An
  // entry of 11 characters fails on its length before the pattern is tried.
  return checkTwice(fields, {
    isRight: (pan) => pan.length === 10 && QzrPattern.panCard.test(pan),
    wrong: 'Please enter a valid PAN number.',
    different: 'Please enter the same pan number.',
    known: Qzr.custDetails.panNumber,
    isKnown: 'This PAN number already registered to you.',
  });
}

function readForm(): NewPan | undefined {
  reportTap('update_pan_submit');
  // The array runs all three checks, so each can mark its own part of the form. Within the first,
  // && holds back the hint to verify until the PAN itself is right.
  const areRight = [
    isPanRight() && proved.check('ReEnter_pan', 'Please click on verify to verify PAN number.'),
    proof.isComplete(),
    checkTerms('Pan_checkbox_1'),
  ];
  return areRight.every(Boolean) ? { pan: typedPan() } : undefined;
}

/** The PAN must exist at the tax authority, and no other customer may have it. */
async function verifyPan(): Promise<void> {
  if (!isPanRight()) return;
  // Kept for the whole run: both calls to the bank and the proof must concern the same PAN,
  // whatever the field holds by the time they reply.
  const pan = typedPan();
  const appReq = { PANValidate: { PANNo: pan }, ServiceName: 'PAN_UPDATE' as const };
  const request = { appReq, srxfnxds: 'SXE_RXT_PXN_VXR' as const };
  if (!(await callBank(checkPan, request))) return;
  // Asked only after the first check has passed, so a PAN that fails there never gets this far.
  const answer = await askDeDupe({ panNo: pan }, 'PAN_UPDATE', 'SXE_RXT_PXN_DXE');
  // Without an answer the PAN counts neither as free nor as taken. It stays unproved, and the
  // customer can verify again.
  if (!answer) return;
  if (answer.isFree) {
    proved.accept(pan);
    lockFields(fields);
    return;
  }
  const taken =
    'Entered PAN already mapped with another customer id. Kindly contact Home branch for more information.';
  const unknown = 'Something went wrong while fetching the details';
  // AOS011 gets the fixed text about another customer. Any other code shows the answer's own text,
  // or the general message if it has none.
  await tell('PLQ-ERROR', answer.code === 'AOS011' ? taken : answer.text || unknown);
}

export const UpdtPrsnlDtl_Pan = { verifyPan };
