/*
 * Lays out the start of a train booking: the two stations, date and quota for the search, and
 * below them a list of the other railway services. The station fields can't be typed in, and a tap
 * on them opens the picker. What the buttons do lives in the module beside this one, and the
 * layout only binds to it.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import type { Actions } from '../../kit/page/actions.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import type { IconName } from '../../theme/icons.ts';
import { IRCTC_Booking, openTrainScreen } from './IRCTC_Booking.ts';

/**
 * Each entry is spread into a row as it stands, so its keys must be ones that ListRow takes.
 * Entries that merely open a screen share openTrainScreen and name the screen under "with", while
 * the others bring an action of their own. The title also serves as the key of the row and so must
 * be unique.
 */
const services: (Actions & { icon: IconName; title: string; detail?: string })[] = [
  {
    icon: 'ticket',
    title: 'My bookings',
    detail: 'Your tickets and their details',
    run: IRCTC_Booking.LaunchMyBooking,
  },
  {
    icon: 'search',
    title: 'PNR status',
    detail: 'Is the seat confirmed?',
    run: openTrainScreen,
    with: ['IRCTC_PNRStatus'],
  },
  {
    icon: 'failure',
    title: 'Cancel a ticket',
    detail: 'For all passengers or only some',
    run: IRCTC_Booking.LaunchCancelBooking,
  },
  {
    icon: 'complaint',
    title: 'File a TDR',
    detail: 'Claim a refund if you could not travel',
    run: IRCTC_Booking.retrieveTDRReasonDetails,
  },
  {
    icon: 'receive',
    title: 'Refund status',
    detail: 'How much you get back for cancelled tickets',
    run: IRCTC_Booking.LaunchRefundBooking,
  },
  {
    icon: 'customers',
    title: 'Saved passengers',
    detail: 'No need to type them again',
    run: openTrainScreen,
    with: ['IRCTC_PassengerMaster'],
  },
  {
    icon: 'addPayee',
    title: 'New IRCTC account',
    detail: 'You need one to book tickets',
    run: IRCTC_Booking.UserRegn,
  },
  {
    icon: 'pin',
    title: 'Forgot IRCTC user ID or password',
    run: openTrainScreen,
    with: ['IRCTC_ForgetPassword'],
  },
];

/**
 * The unseen output "swapped" receives a sentence from the swap action, for those who can't see
 * the two fields change places. Its ID must match the one used there.
 */
export default (
  <Screen title="Train tickets">
    <Field
      id="Select_FromPlace"
      kind="lines"
      label="From"
      placeholder="Choose a station"
      readonly
      run={IRCTC_Booking.SearchFromPlace}
    />
    <div class="train-destination">
      <Field
        id="Select_ToPlace"
        kind="lines"
        label="To"
        placeholder="Choose a station"
        readonly
        run={IRCTC_Booking.SearchToPlace}
      />
      <HeaderButton icon="swap" label="Swap the stations" run={IRCTC_Booking.SearchFromToSwap} />
      <output id="swapped" class="unseen" />
    </div>
    <div class="field-pair">
      <Field id="Journey_Date" kind="date" label="Journey date" />
      <Select id="Select_Quota_Type" label="Quota" />
    </div>
    <Button run={IRCTC_Booking.SearchTrainBetStations}>Search trains</Button>
    <Section title="Your journeys">
      {services.map((service) => (
        <ListRow key={service.title} {...service} />
      ))}
    </Section>
  </Screen>
);
