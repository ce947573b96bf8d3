import { defineViews } from '../../kit/views/views.ts';
import { ask } from '../../shell/question.ts';
import { forgetBooking, hasPassengers } from './shared/state.ts';

/** Asks only if passengers have been added. */
async function leaveBooking(): Promise<void> {
  const question = 'Do you want to choose another train? You will have to add the passengers again.';
  if (hasPassengers() && !(await ask(question))) return;
  forgetBooking();
  views.show('trains');
}

/** From the trains to the passengers: the steps of `IRCTC_Search`. */
export const views = defineViews({
  trains: { back: { screen: 'IRCTC_Booking' } },
  schedule: { title: 'Train Schedule', back: 'trains' },
  details: { title: 'IRCTC Booking', back: () => void leaveBooking() },
  passengers: { title: 'Passengers', back: 'details' },
  adult: { title: 'Passenger Details', back: 'passengers' },
  infant: { title: 'Infant Details', back: 'passengers' },
});
