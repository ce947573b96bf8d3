import { Notice } from '../notice/Notice.tsx';

/** Says that `awaitPosition` still looks for the phone. A `PlaceMap` has one. */
export function PhoneSearch() {
  return (
    <Notice id="phoneSearch" hidden>
      Finding your location …
    </Notice>
  );
}
