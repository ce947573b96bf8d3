/*
 * Lays out the booking of a video call: a date, a list of times, a language and a sheet with the
 * requirements. The times and the booking button depend on the date and the tapped time, and the
 * script shows and hides them.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { useActions } from '../../kit/page/actions.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { closeSheet } from '../../kit/sheet/sheet.ts';
import { leave, proceed, type ShownTime, VKYC_Booking } from './VKYC_Booking.ts';

const slot = fieldsOf<ShownTime>();

/**
 * The template for one time in the list. `markSlot` finds these buttons by the class 'time-slot'
 * and sets `aria-pressed`, so both must stay on the button.
 */
function TimeSlot() {
  return (
    <button
      type="button"
      class="time-slot"
      aria-pressed="false"
      {...useActions({ run: VKYC_Booking.onClickofTimeSlot })}
    >
      <Text field={slot.shown} />
    </button>
  );
}

/**
 * The sheet can't be dismissed, so the customer either leaves the booking or goes on to choose a
 * time. The row of times starts hidden and appears once the selected day has some.
 */
export default (
  <OrderScreen
    title="Video KYC Slot Booking"
    footer={
      <Button id="bookCall" run={proceed}>
        Book the call
      </Button>
    }
    more={
      <Sheet
        id="Requirement_Modal_main_div"
        title="Keep these ready"
        dismissable={false}
        footer={
          <>
            <Button look="secondary" run={leave}>
              Not now
            </Button>
            <Button run={closeSheet} with={['Requirement_Modal_main_div']}>
              Choose a time
            </Button>
          </>
        }
      >
        <p>A bank officer will call you by video. For the call you need:</p>
        <ul class="video-needs">
          <li>your PAN card</li>
          <li>your Aadhaar number</li>
          <li>a quiet, bright place with a good connection</li>
        </ul>
      </Sheet>
    }
  >
    <Field
      id="Appoint_Date"
      kind="date"
      label="Date of the call"
      on={{ change: VKYC_Booking.checkAvailTimeSlots }}
    />
    <div id="time_slots_row_main_div" class="dispnone">
      <p class="field-label">Time</p>
      <List id="VKYC_Timeslots" node="TimeSlots">
        <TimeSlot />
      </List>
    </div>
    <Field id="Language_vkyc" label="Language" readonly run={VKYC_Booking.langopenSearch} />
  </OrderScreen>
);
