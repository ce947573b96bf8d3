/*
 * Registers a visitor for toll tags before login. When the screen is shown, its lists, mobile
 * number, calendar and pictures are set up. The flow then reads the form, lets the customer
 * confirm the rows and accept the terms, sends the order and finishes. What readForm returns is
 * the state that both the rows and the request are made from, though some texts are still read
 * from the fields, so these must keep their values until the order is sent.
 */
import {
  fetchTagPlace,
  registerBySession,
  type TagPlace,
  type TagRegistration,
} from '../../bank/tollTags.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { checkTerms, chosenText, fillField, fillSelect } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { definePinCode } from '../../kit/pinCode/pinCode.ts';
import { checkField, type FormField, readFields } from '../../kit/rules/rules.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { reportStep } from '../../shell/analytics.ts';
import { birthLimits } from '../../shell/formats/births.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { orderBySession } from './shared/authorised.ts';
import { askTags, tagRequest, visitor } from './shared/channel.ts';
import { finishRegistration } from './shared/customer.ts';
import { defineTagPictures, type TagPictures } from './shared/pictures.ts';
import { registrationBeforeLogin } from './shared/screens.ts';

export { viewTermsAndConditions } from './shared/terms.ts';

/** The lists that the bank sends with its answer to the OTP. */
const lists = {
  Enter_Title: 'tittleData',
  Enter_Occupation_Type: 'occupationTypeData',
  Enter_Id_Proof: 'idProofData',
  Enter_Address_Proof_Type: 'addressProofData',
} as const satisfies Record<ElementId, string>;

/**
 * The keys are the ids of the pictures on the page, while type is the id of the select that
 * belongs to each picture.
 */
const proofs = {
  idProof: {
    prefix: 'IdproofImg',
    missing: 'Please upload ID Proof image.',
    notSent: 'Unable to upload ID Proof Image.',
    type: 'Enter_Id_Proof',
    untyped: 'Please Select the ID Proof to Upload.',
  },
  addressProof: {
    prefix: 'AddrproofImg',
    missing: 'Please upload Address Proof image.',
    notSent: 'Unable to upload Address Proof Image.',
    type: 'Enter_Address_Proof_Type',
    untyped: 'Please Select the Address Proof to Upload.',
  },
};

/**
 * Each entry has the id of a field, then its rules with their messages. The test for an empty
 * field stands before the pattern, so that the customer reads the more fitting message. The keys
 * here become the keys of typed.
 */
const fields = {
  title: ['Enter_Title', [Boolean, 'Please select the title.']],
  name: [
    'Enter_Name',
    [Boolean, 'Please enter your name.'],
    [QzrPattern.nameWithSpace, 'Please enter a valid name.'],
  ],
  birth: ['Enter_DOB', [Boolean, 'Please enter your date of birth.']],
  email: [
    'Enter_Email',
    [Boolean, 'Please enter your e-mail address.'],
    [QzrPattern.email, 'Please enter a valid e-mail address.'],
  ],
  occupation: ['Enter_Occupation_Type', [Boolean, 'Please select the occupation.']],
  address: [
    'Enter_Permanent_Address',
    [Boolean, 'Please enter your permanent address.'],
    [QzrPattern.address, 'Please enter a valid permanent address.'],
  ],
  pinCode: ['Enter_Pincode', [QzrPattern.pincode, 'Please enter a valid PIN code.']],
  idProof: ['Enter_Id_Proof', [Boolean, 'Please select the ID proof.']],
  addressProof: ['Enter_Address_Proof_Type', [Boolean, 'Please select the address proof.']],
} satisfies Record<string, FormField>;

interface Registration {
  typed: Record<keyof typeof fields, string>;
  /**
   * The state and city found for the PIN code. Their IDs go to the bank and their names to the
   * customer.
   */
  place: TagPlace;
}

/** Another OTP takes the customer to the current state of the registration. */
const seenIn: SeenIn = ['your FASTag account', 'PreFASTagOTP'];

export const { proceed, leave, backPressed } = orderFlow<Registration>({
  steps: [
    'form',
    readForm,
    'confirm',
    () => {
      reportStep('pre_login_fastag_register_confirm_click');
      // The terms are checked here rather than in readForm, as the last step before the order is
      // sent.
      return checkTerms('FASTagNewRegCheckbox', 'Please accept terms & conditions.');
    },
    orderBySession(registerBySession, { request: requestOf, kind: 'change', seenIn }),
    finishRegistration,
  ],
  // Selected options are shown by their text, whereas requestOf sends the values kept in typed.
  rows: ({ typed, place }) => [
    ['Title', chosenText('Enter_Title')],
    ['Name', typed.name],
    ['Date of birth', momentText(typed.birth)],
    ['Mobile number', visitor.mobileNo],
    ['E-mail address', typed.email],
    ['Occupation', chosenText('Enter_Occupation_Type')],
    ['Identity proof', chosenText('Enter_Id_Proof')],
    ['Address proof', chosenText('Enter_Address_Proof_Type')],
    ['Permanent address', typed.address],
    ['Country', typedIn('Enter_Country')],
    ['PIN code', typed.pinCode],
    ['State', place.STATENAME],
    ['City', place.CITYNAME],
  ],
  exit: returnToStart,
});

/**
 * Set only when the screen is shown. Both readForm and requestOf use it without a check, so
 * neither may run earlier.
 */
let pictures: TagPictures;

export function PreFASTagNewRegistration_Shown(): void {
  const choices = registrationBeforeLogin.given();
  // Without lists from the previous screen the selects are filled with nothing, instead of the
  // setup failing.
  for (const [id, key] of Object.entries(lists)) fillSelect(id, choices?.[key] ?? []);
  fillField('Enter_Mobile_Number', visitor.mobileNo);
  guiutils.initCalendar('', 'Enter_DOB', birthLimits(18));
  pictures = defineTagPictures(proofs, { subject: () => visitor.mobileNo, mayChoose: hasProofType });
}

/** The customer must select the kind of proof before its picture. */
function hasProofType(picture: string): boolean {
  // For "idProof" this checks the select "Enter_Id_Proof" and uses the message about selecting the
  // ID proof.
  const { type, untyped } = proofs[picture as keyof typeof proofs];
  return checkField(type, [Boolean, untyped]);
}

const pinCode = definePinCode('Enter_Pincode', async (PINCODE, options) => {
  // This local name hides the form's table of fields inside the callback.
  const fields = { MOBILENUMBER: visitor.mobileNo, PINCODE };
  const reply = await askTags(fetchTagPlace, fields, { ...options, isAnonymous: true });
  if (!reply) return undefined;
  // Parts missing from the answer become empty texts, so the place has all its fields. The names
  // are returned a second time as state and city for definePinCode.
  const { STATEID = '', STATENAME = '', CITYID = '', CITYNAME = '' } = reply;
  return { STATEID, STATENAME, CITYID, CITYNAME, state: STATENAME, city: CITYNAME };
});
export const getStateCity = pinCode.typed;

async function readForm(): Promise<Registration | undefined> {
  reportStep('pre_login_fastag_register_click');
  const typed = readFields(fields);
  // The pictures are checked even if a field is wrong, because areSent stands first in the
  // condition. The place is awaited only when both are in order.
  const place = pictures.areSent() && typed ? await pinCode.place() : undefined;
  if (!typed || !place) return undefined;
  // Turns each run of white space into one space, so an address typed on two lines, "12 Hill Road"
  // and "Pune", is sent as "12 Hill Road Pune".
  const spaced = (text: string) => text.replace(/\s+/g, ' ');
  return { typed: { ...typed, name: spaced(typed.name), address: spaced(typed.address) }, place };
}

/**
 * Sends the names under which the pictures were stored, not the images themselves. The pictures
 * must therefore have been sent before, which readForm makes sure of.
 */
function requestOf({ typed, place }: Registration): TagRegistration {
  return tagRequest({
    MOBILENUMBER: visitor.mobileNo,
    PARAM1: '2',
    TITLE: typed.title,
    DOB: typed.birth,
    NAME: typed.name,
    EMAILID: typed.email,
    PROFESSIONTYPE: typed.occupation,
    IDPROOFTYPE: typed.idProof,
    IDPROOFIMAGE: pictures.nameOf('idProof'),
    ADDRESSPROOFTYPE: typed.addressProof,
    ADDRESSIMAGE: pictures.nameOf('addressProof'),
    ADDRESS: typed.address,
    COUNTRY: typedIn('Enter_Country'),
    PINCODE: typed.pinCode,
    STATEID: place.STATEID,
    CITYID: place.CITYID,
  });
}
