/*
 * Opens a new IRCTC account through the bank. readUser gathers the form and its addresses into a
 * NewUser, isUserIdFree asks the railway whether the ID, mobile number and e-mail are unused, and
 * after the confirmation the order is sent. The Verify button makes a check of its own for the ID
 * alone; the flow repeats it, so customers may skip the button.
 */
import { checkRailwayDetail, type Free, registerUser } from '../../bank/railwayUsers.ts';
import { leaveForm } from '../../kit/field/leaveForm.ts';
import { fillField, fillSelect, isTicked } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { type FormField, readFields } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { birthLimits } from '../../shell/formats/births.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { type NewUser, railwayUserRequest } from './newRailwayUser.ts';
import { defineAddress, type RailwayAddress } from './railwayAddress.ts';
import { seenInMails } from './seenInMails.ts';
import { markVerified } from './shared/nickname.ts';
import { genderName } from './shared/records.ts';
import { newRailwayUser } from './shared/screens.ts';

/**
 * These ids are the ones the page's Address component builds for 'Res', and those of office belong
 * to 'Ofc'.
 */
const home = defineAddress({
  address: 'Enter_Address_Res',
  street: 'Enter_Street_Res',
  pinCode: 'Enter_Pincode_Res',
  postOffice: 'Select_res_pincode',
});
const office = defineAddress({
  address: 'Enter_Address_Ofc',
  street: 'Enter_Street_Ofc',
  pinCode: 'Enter_Pincode_Ofc',
  postOffice: 'Select_ofc_pincode',
});

/**
 * The PIN code follows the city without a comma, so the parts read "House, Street, Post office,
 * City 123456".
 */
const inOneLine = ({ address, street, city, pinCode, postOffice }: RailwayAddress): string =>
  [address, street, postOffice, `${city} ${pinCode}`].join(', ');

export const { proceed, leave, backPressed } = orderFlow<NewUser>({
  steps: [
    'form',
    readUser,
    isUserIdFree,
    'confirm',
    order(registerUser, {
      request: (user: NewUser) => ({ Type: 'USERREGN' as const, Request: railwayUserRequest(user) }),
      titles: { success: 'IRCTC account created', failure: 'IRCTC account not created' },
      result: ({ reason }) => ({ reason }),
      kind: 'change',
      seenIn: seenInMails,
    }),
    'result',
  ],
  // The office row is left out if there is no office address, as the condition then gives false.
  rows: (user) => [
    ['IRCTC user ID', user.userId],
    ['Name', `${user.firstName} ${user.lastName}`],
    ['Gender', genderName(user.gender)],
    ['Date of birth', momentText(user.born)],
    ['Mobile number', user.mobile],
    ['E-mail address', user.email],
    ['Home address', inOneLine(user.home), { letter: true }],
    user.office !== undefined && ['Office address', inOneLine(user.office), { letter: true }],
  ],
  views: { form: { back: leaveForm(() => leaveTo()) } },
  panelBack: 'close',
});

export function IRCTC_NewRegistration_Shown(): void {
  guiutils.initCalendar('', 'Enter_DOB', birthLimits(18));
  // The questions and occupations have to be handed over before the screen is shown. If they are
  // missing, both lists are filled with no options, and readUser can't succeed because it requires
  // a choice from each.
  const { SecurityQuestions = [], OccupationDetais = [] } = newRailwayUser.given() ?? {};
  fillSelect(
    'Disposition_type_sec',
    SecurityQuestions.map(({ Code: val, SecurityQuestion: desc }) => ({ val, desc })),
  );
  fillSelect(
    'Disposition_type',
    OccupationDetais.map(({ Code: val, Occupation: desc }) => ({ val, desc })),
  );
}

/**
 * Shared by the Verify button and the whole form, so both judge an ID alike. "ab" fails the length
 * rule and "abc" passes it.
 */
const userIdField: FormField = [
  'user_id',
  [({ length }) => length >= 3, 'User Id should be above 3 characters.'],
  [QzrPattern.alphaNumericNoSpace, 'Please enter valid User ID.'],
];

/** The railway may answer in upper or lower case. */
const says = (free: Free | undefined, word: Free): boolean => String(free).toUpperCase() === word;

async function CheckAvailUserID(): Promise<void> {
  const typed = readFields({ userId: userIdField });
  if (!typed) return;
  const reply = await callBank(checkRailwayDetail, { userAvailReq: typed });
  // The customer may go on typing while the bank is asked. The mark is set only if the field still
  // holds the ID that was checked; otherwise it would vouch for a different one.
  if (says(reply?.Response?.useridAvailable, 'TRUE'))
    markVerified('user_id', typedIn('user_id') === typed.userId);
  else if (reply) await tell('PLQ-ERROR', 'User Id not available');
}

/** Also warns customers who seem to have an account: the railway allows only one per person. */
async function isUserIdFree({ userId, mobile, email }: NewUser): Promise<boolean> {
  const reply = await callBank(checkRailwayDetail, { userAvailReq: { userId, Mob: mobile, Email: email } });
  if (!reply) return false;
  const { useridAvailable, mobileAvailable, emailAvailable } = reply.Response ?? {};
  // The ID and the mobile number need an express TRUE, while the e-mail only has to avoid an
  // express FALSE. An absent answer is neither, because says compares it as "UNDEFINED". So TRUE,
  // TRUE and no answer for the e-mail passes.
  const areFree = [useridAvailable, mobileAvailable].every((free) => says(free, 'TRUE'));
  if (areFree && !says(emailAvailable, 'FALSE')) return true;
  // Only the first problem is told, with the user ID ahead of the mobile number and the e-mail.
  if (says(useridAvailable, 'FALSE')) await tell('PLQ-ERROR', 'User Id not available');
  else if (says(mobileAvailable, 'FALSE')) {
    await tell('PLQ-ERROR', 'Mobile number already used with another Account');
  } else if (says(emailAvailable, 'FALSE')) {
    await tell('PLQ-ERROR', 'Email ID already used with another Account');
  } else {
    // Reached if nothing was answered FALSE but the ID or the mobile number lacks a TRUE. Without
    // a clear answer the registration doesn't go on.
    await tell('QZR-LOGIN-TECH');
    return false;
  }
  // A used mobile number or e-mail is only a warning: with the ID answered TRUE and the mobile
  // FALSE, the customer sees the message and the flow continues. A taken ID ends in false.
  return says(useridAvailable, 'TRUE');
}

/** Returns the entries of the form, or undefined after telling the customer what is wrong. */
async function readUser(): Promise<NewUser | undefined> {
  const user = readFields({
    userId: userIdField,
    mobile: ['Mob', [QzrPattern.phone, 'Please enter a valid mobile number.']],
    email: ['Enter_Email', [QzrPattern.email, 'Please enter a valid e-mail address.']],
    question: ['Disposition_type_sec', [Boolean, 'Please select a security question.']],
    answer: ['Sec_ans', [Boolean, 'Please enter the answer.']],
    occupation: ['Disposition_type', [Boolean, 'Please select the occupation.']],
    language: ['prefLanguage'],
    firstName: ['firstName', [QzrPattern.nameWithSpace, 'Please enter the first name.']],
    lastName: ['lastName', [QzrPattern.nameWithSpace, 'Please enter the last name.']],
    gender: ['Select_Gender', [Boolean, 'Please select the gender.']],
    maritalStatus: ['maritalStatus', [Boolean, 'Please select the marital status.']],
    born: ['Enter_DOB', [Boolean, 'Please select the date of birth.']],
  });
  const hasOffice = isTicked('hasOffice');
  // The addresses are read even if the fields above already failed, so their entries are checked
  // in the same attempt. The office is read after the home address is done, and only if its box is
  // ticked.
  const [homeAddress, officeAddress] = [await home.read(), hasOffice ? await office.read() : undefined];
  // An undefined office address is fine without the tick but means a failed entry with it, hence
  // the separate test of hasOffice.
  if (!user || !homeAddress || (hasOffice && !officeAddress)) return undefined;
  return { ...user, home: homeAddress, office: officeAddress };
}

export const IRCTC_NewRegistration = {
  CheckAvailUserID,
  // The mark holds only for the exact ID that was checked, so any typing removes it.
  userIdTyped: () => markVerified('user_id', false),
  // Empties the answer because it belonged to the previous question, and hides its field while no
  // question is chosen.
  questionChosen(): void {
    fillField('Sec_ans');
    showIf(typedIn('Disposition_type_sec') !== '', 'Sec_ans');
  },
  officeTicked: () => showIf(isTicked('hasOffice'), 'officeAddress'),
  retrieveStateCityforRes: home.pinTyped,
  retrieveStateCityforOfc: office.pinTyped,
  retrievePostofficeforRes: home.choosePostOffice,
  retrievePostofficeforOfc: office.choosePostOffice,
};
