/*
 * Runs the request for a new vehicle number on a tag: choose a tag, enter the number and send
 * pictures, confirm, order. The screen first splits the tags into those that can be changed and
 * the others. A tap stores the tag in the module and starts the flow, whose steps gather tag and
 * number into one NumberChange. The order then builds its request from that and from the names of
 * the pictures.
 */
import {
  changeNumber,
  changeNumberBeforeLogin,
  type NumberRequest,
  type RegisteredTag,
} from '../../bank/tollTags.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { fillField } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { type OrderStep, order, orderFlow } from '../../kit/order/order.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { isBeforeLogin } from '../../runtime/server/mark.ts';
import { tell } from '../../shell/question.ts';
import { orderBySession, sendToIssuer } from './shared/authorised.ts';
import { backToTagHome, channelCode, tagMobile } from './shared/channel.ts';
import { openNumberUpdate, registeredTags } from './shared/customer.ts';
import { defineTagPictures, type TagPictures, vehicleOf, vehiclePictures } from './shared/pictures.ts';

/**
 * Filled in two steps: takeTag gives the tag, readNumber the number. Only the steps after both can
 * count on a whole one.
 */
interface NumberChange {
  tag: RegisteredTag;
  number: string;
}

/** The look-up shows recent requests. */
const seenIn: SeenIn = ['your FASTag vehicles', openNumberUpdate];

/**
 * What the orders before and after login have in common. They differ in the service and in what
 * follows a refusal.
 */
const usual = { request: requestOf, kind: 'change', seenIn } as const;

const afterLogin: OrderStep<NumberChange> = order(changeNumber, { ...usual, refused: 'back' });

const beforeLogin: OrderStep<NumberChange> = orderBySession(
  changeNumberBeforeLogin,
  {
    ...usual,
    // A reply without a code doesn't answer the request, so the customer has nothing to correct.
    refused: (_outcome, { response }) => (response?.[0]?.STATUSCODE ? 'back' : 'leave'),
  },
  sendToIssuer,
);

/**
 * The choice between the two orders is made once, when the module loads, not when the customer
 * confirms. The functions for rows and exit run later, which is why rowsOf can be defined further
 * down.
 */
export const { proceed, leave, backPressed } = orderFlow<NumberChange>({
  steps: [
    'tags',
    takeTag,
    'form',
    readNumber,
    'confirm',
    isBeforeLogin() ? beforeLogin : afterLogin,
    async () => {
      await tell('PLQ-INFORMATION', 'Vehicle number update request raised successfully.');
      return 'leave' as const;
    },
  ],
  rows: ({ tag, number }) => [...rowsOf(tag), ['New vehicle number', number]],
  exit: backToTagHome,
});

const rowsOf = (tag: RegisteredTag): Row[] => [
  ['Vehicle', tag.VEHICLENUMBER],
  ['Chassis number', tag.CHASSISNUMBER],
  ['Tag ID', tag.TAGID],
  ['Barcode', tag.BARCODE],
  ['Status', tag.STATUS],
  ['Remarks', tag.REMARKS || '-'],
];

/**
 * Set by showVehicleNumbers, which must have run before a tag is taken or a number read.
 */
let pictures: TagPictures;

export async function showVehicleNumbers(): Promise<void> {
  // Keeps the IDs of the usual vehicle pictures but puts "Updated" before their prefixes, so that
  // a prefix "X" becomes "UpdatedX".
  const updated = Object.entries(vehiclePictures).map(([id, picture]) => [
    id,
    { ...picture, prefix: `Updated${picture.prefix}` },
  ]);
  // The subject is a function because the number isn't typed yet at this point.
  pictures = defineTagPictures(Object.fromEntries(updated), {
    subject: () => vehicleOf(newNumber()),
    mayChoose: hasNewNumber,
  });
  const tags = await registeredTags.latest();
  if (!tags) {
    leave();
    return;
  }
  // Only status "0" allows a change. Any other value, or none, puts the tag among the others.
  const changeable = tags.filter(({ VRNSTATUS }) => VRNSTATUS === '0');
  const others = tags.filter(({ VRNSTATUS }) => VRNSTATUS !== '0');
  showIf(tags.length === 0, 'vehicleStatusNoDataRow');
  showIf(changeable.length > 0, 'changeable');
  showIf(others.length > 0, 'unchangeable');
  // The rows hold the copies with dashes, so a tapped row also gives the request its dashes.
  fillList('changeableTags', changeable.map(withDashes));
  fillList('otherTags', others.map(withDashes));
}

/** The issuer also wants the dashes back. */
const withDashes = (tag: RegisteredTag): RegisteredTag => ({
  ...tag,
  CHASSISNUMBER: tag.CHASSISNUMBER || '-',
  TAGID: tag.TAGID || '-',
  BARCODE: tag.BARCODE || '-',
  STATUS: tag.STATUS || '-',
  // A new vehicle may have no number yet.
  VEHICLENUMBER: tag.VEHICLENUMBER ?? '',
});

/**
 * The tag of the tapped row. The step takeTag gets no argument, so the tap leaves it here before
 * the flow proceeds.
 */
let chosen: RegisteredTag | undefined;

export function showUpdatevehicleDetails(row: Element): void {
  chosen = recordOf<RegisteredTag>(row);
  void proceed();
}

/** Every tag begins with an empty form. */
function takeTag(): Partial<NumberChange> | undefined {
  if (!chosen) return undefined;
  // Without a value this empties the field. Number and pictures are cleared together, since the
  // pictures of one vehicle mustn't go with the number of another.
  fillField('UpdateVehicle_VehicleNum');
  pictures.clear();
  paintRows('tagRows', rowsOf(chosen));
  return { tag: chosen };
}

const newNumber = (): string => typedIn('UpdateVehicle_VehicleNum');

const checkNumber = (): boolean =>
  checkField(
    'UpdateVehicle_VehicleNum',
    [Boolean, 'Please enter Vehicle Number'],
    [QzrPattern.alphaNumericNoSpace, 'Please enter a valid Vehicle Number'],
  );

/** The pictures are named after the new number. */
function hasNewNumber(): boolean {
  const isRight = checkNumber();
  // An empty field gives "Please enter a Vehicle Number.", while "AB 12" with its space gives
  // "Please enter a valid Vehicle Number."
  if (!isRight) void tell('PLQ-ERROR-001', `Please enter a ${newNumber() && 'valid '}Vehicle Number.`);
  return isRight;
}

function readNumber(): Partial<NumberChange> | undefined {
  const number = newNumber();
  // Both checks run before either result counts, so the customer sees what is wrong with the
  // number and the pictures at once. Joined by "&&", the second would be skipped.
  const areRight = [checkNumber(), pictures.areSent()];
  return areRight.every(Boolean) ? { number } : undefined;
}

/**
 * Needs the pictures to have been sent, which readNumber has checked: the request carries only
 * their names. The old number goes along with the new one.
 */
function requestOf({ tag, number }: NumberChange): NumberRequest {
  const FastagVRNReq: NumberRequest['FastagVRNReq'] = {
    VEHICLEIMAGE: pictures.nameOf('vehiclePhoto'),
    RCFRONTIMAGE: pictures.nameOf('rcFront'),
    TAGID: tag.TAGID,
    MOBILENUMBER: tagMobile({ keepsDialCode: true }),
    NEWVEHICLENUMBER: number,
    VEHICLENUMBER: tag.VEHICLENUMBER,
    RCBACKIMAGE: pictures.nameOf('rcBack'),
    PARAM5: '',
    CHASSISNUMBER: tag.CHASSISNUMBER,
    PARAM2: '',
    PARAM1: channelCode(),
    PARAM4: '',
    PARAM3: '',
  };
  return { FastagVRNReq };
}
