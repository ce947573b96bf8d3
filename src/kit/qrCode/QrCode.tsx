interface Props {
  id: string;
  /** What it is for, for a customer who can't see it. */
  label: string;
}

/** A code that another phone reads from this one. `showQrCode` fills it. */
export function QrCode({ id, label }: Props) {
  return <img id={id} class="qr-code" alt={label} />;
}
