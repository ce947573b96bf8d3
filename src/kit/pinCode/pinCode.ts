import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { busyWhile } from '../../shell/busy.ts';
import { fillField } from '../field/values.ts';

interface Place {
  state: string;
  city: string;
}

interface PinCode<Found> {
  /** Runs at every change of the field. */
  typed(): void;
  /** The place of the typed PIN code, which the next step needs. A failed search is tried once more. */
  place(): Promise<Found | undefined>;
  /** Writes a PIN code whose place is known, or empties the fields. */
  fill(pinCode?: string, place?: Found): void;
}

/**
 * Looks up a PIN code as soon as it is complete, while the customer carries on. `find` asks the service that knows it.
 * Unless that is in the background, the customer has read why if it returns undefined.
 */
export function definePinCode<Found extends Place>(
  id: ElementId,
  find: (pinCode: string, options: { background: boolean }) => Promise<Found | undefined>,
): PinCode<Found> {
  let known: Found | undefined;
  let early: Promise<unknown> = Promise.resolve();

  function show(place?: Found): void {
    known = place;
    const [state, city] = document.querySelectorAll(`#${id}_place input`);
    if (!state || !city) return;
    fillField(state.id, place?.state);
    fillField(city.id, place?.city);
    showIf(place !== undefined, `${id}_place`);
  }

  async function look(background: boolean): Promise<Found | undefined> {
    const pinCode = typedIn(id);
    if (!QzrPattern.pincode.test(pinCode)) return undefined;
    const place = await find(pinCode, { background });
    // The customer may have typed another one by then, with a place of its own.
    if (place && typedIn(id) === pinCode) show(place);
    return known;
  }

  return {
    typed() {
      show();
      early = look(true);
    },
    async place() {
      if (!known) await busyWhile(early);
      return known ?? look(false);
    },
    fill(pinCode, place) {
      fillField(id, pinCode);
      show(place);
    },
  };
}
