import { PhoneSearch } from './PhoneSearch.tsx';

interface Props {
  id: string;
  /** What it shows, for a customer who can't see it. */
  label: string;
}

/** A map that fills the height left in the view. `showMap` draws it. */
export function PlaceMap({ id, label }: Props) {
  return (
    <>
      <div class="map-notice">
        <PhoneSearch />
      </div>
      <section id={id} class="place-map" aria-label={label} />
    </>
  );
}
