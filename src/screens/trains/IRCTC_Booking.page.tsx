import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { ListRow } from '../../kit/listRow/ListRow';
import { HeaderButton, Screen } from '../../kit/page/Screen';
import { Section } from '../../kit/section/Section';
import type { IconName } from '../../theme/icons';

const services: [icon: IconName, title: string, detail: string, run: string, start: string][] = [
  ['ticket', 'My bookings', 'Your tickets and their details', 'openTrainService', 'LaunchMyBooking'],
  ['search', 'PNR status', 'Is the seat confirmed?', 'openTrainScreen', 'IRCTC_PNRStatus'],
  [
    'failure',
    'Cancel a ticket',
    'For all who travel, or for some',
    'openTrainService',
    'LaunchCancelBooking',
  ],
  ['complaint', 'File a TDR', 'When you could not travel', 'openTrainService', 'retrieveTDRReasonDetails'],
  ['receive', 'Refund status', 'What comes back, and when', 'openTrainService', 'LaunchRefundBooking'],
  ['customers', 'Saved passengers', 'No need to type them again', 'openTrainScreen', 'IRCTC_PassengerMaster'],
  ['addPayee', 'New railway account', 'You need one to book tickets', 'openTrainService', 'UserRegn'],
  ['pin', 'Forgot the railway user id or password', '', 'openTrainScreen', 'IRCTC_ForgetPassword'],
];

export default (
  <Screen title="Train tickets">
    <Field
      id="Select_FromPlace"
      label="From"
      placeholder="Choose a station"
      readonly
      run="IRCTC_Booking.SearchFromPlace"
    />
    <div class="train-destination">
      <Field
        id="Select_ToPlace"
        label="To"
        placeholder="Choose a station"
        readonly
        run="IRCTC_Booking.SearchToPlace"
      />
      <HeaderButton icon="swap" label="Swap the stations" run="IRCTC_Booking.SearchFromToSwap" />
    </div>
    <div class="field-pair">
      <Field id="Journey_Date" kind="date" label="Journey date" />
      <Select id="Select_Quota_Type" label="Quota" />
    </div>
    <Button run="IRCTC_Booking.SearchTrainBetStations">Search trains</Button>
    <Section title="Your journeys">
      {services.map(([icon, title, detail, run, start]) => (
        <ListRow key={start} icon={icon} title={title} detail={detail} run={run} with={[start]} />
      ))}
    </Section>
  </Screen>
);
