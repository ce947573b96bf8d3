import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { fillField } from '../field/values.ts';

interface Place {
  state: string;
  city: string;
}

interface PinCode<Found> {
  /** Runs at every change of the field. */
  typed(): void;
  /** What belongs to the typed PIN code. A failed search is tried once more. */
  place(): Promise<Found | undefined>;
  /** Writes a PIN code whose place is known, or empties the fields. */
  fill(pinCode?: string, place?: Found): void;
}

/**
 * Looks up a PIN code as soon as it is complete. `find` asks the service that knows it, and answers nothing once the
 * customer has read why.
 */
export function definePinCode<Found extends Place>(
  id: string,
  find: (pinCode: string) => Promise<Found | undefined>,
): PinCode<Found> {
  let known: Found | undefined;

  function show(place?: Found): void {
    known = place;
    const [state, city] = document.querySelectorAll(`#${id}_place input`);
    if (!state || !city) return;
    fillField(state.id, place?.state);
    fillField(city.id, place?.city);
    showIf(place !== undefined, `${id}_place`);
  }

  async function look(): Promise<Found | undefined> {
    const pinCode = typedIn(id);
    if (!QzrPattern.pincode.test(pinCode)) return undefined;
    const place = await find(pinCode);
    // It may have been changed meanwhile, and has a place of its own then.
    if (place && typedIn(id) === pinCode) show(place);
    return known;
  }

  return {
    typed() {
      show();
      void look();
    },
    place: async () => known ?? look(),
    fill(pinCode, place) {
      fillField(id, pinCode);
      show(place);
    },
  };
}
