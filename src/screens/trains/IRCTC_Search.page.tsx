/*
 * Lays out the whole booking of a train on one screen: the trains found with their classes and
 * days, the stops of a train, the details of the booking, and the passengers with a form each for
 * adults and infants. Taps and changes go to the operations of IRCTC_Search. Data comes back by
 * two routes: lists are filled with records whose fields the Text elements name, and single
 * elements are found by their ids. The ids and view names are therefore a contract with the code
 * behind the page and must change on both sides together.
 */
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { type Operation, useActions } from '../../kit/page/actions.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { PinCodeFields } from '../../kit/pinCode/PinCodeFields.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import type { ShownPassenger } from './bookingPassengers.ts';
import { IRCTC_Search } from './IRCTC_Search.ts';
import { InfantFields, PassengerFields } from './shared/PassengerFields.tsx';
import { TrainFace } from './shared/TrainFace.tsx';
import { classCodes } from './shared/trains.ts';
import type { FoundTrain, ShownDay, ShownStop } from './trainList.ts';

/**
 * These four give the field names of the records that fill the lists, typed by the code that makes
 * those records. This one serves the rows of trains, including the text of each class.
 */
const train = fieldsOf<FoundTrain>();
const day = fieldsOf<ShownDay>();
/**
 * One stop in the schedule of a train: the station, the count of days and the times are each a
 * single text.
 */
const stop = fieldsOf<ShownStop>();
/**
 * Shared by the adults and the infants, whose rows show the same two fields, name and about.
 */
const passenger = fieldsOf<ShownPassenger>();

/** Shown if the train has the class. */
function TrainClass({ code }: { code: string }) {
  // The code does two jobs: it goes to Refreshcheck as an argument, and it picks the field to
  // show, so a code "SL" reads the field classSL. Records of trains must therefore name their
  // class fields in just this way. The button starts as not pressed.
  return (
    <button
      type="button"
      class="train-class"
      aria-pressed="false"
      {...useActions({ run: IRCTC_Search.Refreshcheck, with: [code] })}
    >
      <strong>{code}</strong>
      <small>
        <Text field={train[`class${code}`]} />
      </small>
    </button>
  );
}

function TrainDay() {
  // The whole day is one button, so it holds texts and badges but no control of its own. The look
  // of a badge is fixed here in the markup, which is why the three outcomes have separate fields,
  // free, waiting and none, instead of one field with a changing colour.
  return (
    <button type="button" class="train-day" {...useActions({ run: IRCTC_Search.launchUserDetails })}>
      <strong>
        <Text field={day.date} />
      </strong>
      <Badge look="good">
        <Text field={day.free} />
      </Badge>
      <Badge look="waiting">
        <Text field={day.waiting} />
      </Badge>
      <Badge look="bad">
        <Text field={day.none} />
      </Badge>
      <small>
        <Text field={day.fare} />
      </small>
    </button>
  );
}

interface TravellersProps {
  title: string;
  /**
   * Names the data of the list and, with "_list" added, its element: "savedetails" gives the id
   * savedetails_list. It must be unique on the page.
   */
  node: string;
  /**
   * Sits in the heading of the section and is tied to no passenger, unlike edit and remove, which
   * belong to a row.
   */
  add: { label: string; run: Operation };
  /**
   * Runs on a tap on the row itself, while remove has a button of its own within that row.
   */
  edit: Operation;
  remove: Operation;
  empty: string;
}

/**
 * Draws the adults and the infants alike. They share the iface and the fields of a row, and differ
 * in the node, the texts and the operations, so a change to the row here affects both lists.
 */
function Travellers({ title, node, add, edit, remove, empty }: TravellersProps) {
  return (
    <Section title={title} action={add}>
      <List
        id={`${node}_list`}
        node={node}
        iface="Train_Save_Details"
        empty={<p class="train-nobody">{empty}</p>}
      >
        <ListRow
          title={<Text field={passenger.name} />}
          detail={<Text field={passenger.about} />}
          run={edit}
          tools={<HeaderButton icon="delete" label="Delete" run={remove} />}
        />
      </List>
    </Section>
  );
}

/**
 * The list of days is nested in the pattern of a train, so the days belong to a train's row. A new
 * quota searches again at once. The user ID in the details is read-only: the customer types it in
 * the sheet, in Enter_UserId_1. The coach field and the GST block start hidden, and their tick
 * boxes reveal them. In that block the state goes to Enter_StreetName and the city to
 * Enter_StatetName, whatever the ids suggest. The saved-passenger buttons have ids of their own,
 * apart from the forms below them.
 */
export default (
  <Screen title="Trains">
    <View name="trains" front>
      <p class="train-journey">
        <strong id="journey_from" /> to <strong id="journey_to" />, <span id="journey_date" />
      </p>
      <output id="daysFound" class="unseen" />
      <Select id="Quota_dropDown" label="Quota" on={{ change: IRCTC_Search.SearchTrainBetStations }} />
      <List
        id="Search_list"
        node="trainBtwnStnsList"
        iface="Train_List"
        empty={
          <EmptyState icon="train" title="No trains on this day">
            <p>Try another day, or a larger station nearby.</p>
          </EmptyState>
        }
      >
        <div class="train">
          <TrainFace />
          <Button look="quiet" run={IRCTC_Search.SearchTrainList}>
            Stops
          </Button>
          <div class="train-classes">
            {classCodes.map((code) => (
              <TrainClass key={code} code={code} />
            ))}
          </div>
        </div>
        <List id="Search_availibility" node="avlDayList" iface="Train_Days">
          <TrainDay />
        </List>
      </List>
    </View>

    <View name="schedule">
      <p class="train-journey">
        <strong id="Search_Location_Title_list_title_div" />
      </p>
      <List id="Location_list" node="stationList" iface="Train_Location_List">
        <ListRow
          title={<Text field={stop.station} />}
          detail={<Text field={stop.dayCount} />}
          value={<Text field={stop.times} />}
        />
      </List>
    </View>

    <View name="details" footer={<Button run={IRCTC_Search.verifyCustomerDetails}>Proceed</Button>}>
      <Card>
        <List id="journey_face" node="journey" iface="Train_Journey">
          <TrainFace />
        </List>
        <Summary id="journey_rows" />
        <Button look="quiet" icon="location" run={IRCTC_Search.getBoardingStationDetails}>
          Change boarding point
        </Button>
      </Card>
      <ListRow
        icon="receipt"
        title="Fare for an adult"
        detail="View fare break-up"
        value={<strong id="journey_fare" />}
        run={IRCTC_Search.FareDetailToggle}
      />
      <Section title="Contact details">
        <Field
          id="Enter_UserId"
          label="IRCTC user ID"
          readonly
          end={
            <Button id="Enter_UserId_verify" look="quiet" run={IRCTC_Search.askUserId}>
              Verify
            </Button>
          }
        />
        <Field id="Enter_PhoneNumber" kind="mobile" label="Mobile number" />
        <Field id="Enter_Email" kind="email" wraps label="E-mail address" maxlength={70} />
      </Section>
      <Section title="Preferences">
        <Select id="Disposition_type" label="Reservation choice" placeholder="Please Select" />
        <Checkbox id="CoachOption" on={{ change: IRCTC_Search.CheckboxValidateCoachID }}>
          I prefer a particular coach
        </Checkbox>
        <Field
          id="Enter_CoachNo"
          row="COACHNumber_sec_row_div"
          hidden
          kind="code"
          label="Coach ID"
          maxlength={5}
        />
        <Checkbox id="Gstin_toggle_option_1" on={{ change: IRCTC_Search.CheckboxValidateGST }}>
          I need an invoice with GST details
        </Checkbox>
        <div id="GST_Details_row_main_div" class="dispnone">
          <Field id="Enter_GSTNumber" kind="code" label="GST number" maxlength={15} />
          <Field id="Enter_CompanyName" label="Name of the company" />
          <Field id="Enter_FlatNumber" label="Address" />
          <PinCodeFields
            id="Enter_Pincode"
            state="Enter_StreetName"
            city="Enter_StatetName"
            run={IRCTC_Search.retrieveStateCity}
          />
        </div>
      </Section>
    </View>

    <View name="passengers" footer={<Button run={IRCTC_Search.confirmFare}>Proceed</Button>}>
      <Travellers
        title="Passengers"
        node="savedetails"
        add={{ label: 'Add a passenger', run: IRCTC_Search.AddNewPassenger }}
        edit={IRCTC_Search.EditPassengerDetails}
        remove={IRCTC_Search.RemoveUserDetails}
        empty="Add all passengers aged 5 or above."
      />
      <Travellers
        title="Infants below 5"
        node="saveInfantdetails"
        add={{ label: 'Add an infant', run: IRCTC_Search.AddNewInfantPassenger }}
        edit={IRCTC_Search.EditInfantPassengerDetails}
        remove={IRCTC_Search.RemoveInfantUserDetails}
        empty="They travel free, without a berth."
      />
    </View>

    <View name="adult" footer={<Button run={IRCTC_Search.SavePassengerDetails}>Save passenger</Button>}>
      <Button
        id="adult_saved"
        look="secondary"
        icon="customers"
        run={IRCTC_Search.paintExistingAdultPassengerDetails}
      >
        Choose a saved passenger
      </Button>
      <PassengerFields form={IRCTC_Search} isBooking />
    </View>

    <View name="infant" footer={<Button run={IRCTC_Search.SaveInfantDetails}>Save infant</Button>}>
      <Button
        id="infant_saved"
        look="secondary"
        icon="customers"
        run={IRCTC_Search.paintExistingInfantPassengerDetails}
      >
        Choose a saved infant
      </Button>
      <InfantFields form={IRCTC_Search} />
    </View>

    <Sheet
      id="UserIDDetailsToggle_main_div"
      title="Your IRCTC account"
      footer={<Button run={IRCTC_Search.proceedButtonAction}>Proceed</Button>}
    >
      <Field
        id="Enter_UserId_1"
        label="IRCTC user ID"
        hint="IRCTC issues the ticket to this user"
        maxlength={35}
        autofocus
      />
    </Sheet>

    <Sheet id="FareAmount_Details_Gird_main_div" title="Fare for an adult">
      <Summary id="fare_rows" />
    </Sheet>
  </Screen>
);
