/** The app's own attributes, which the runtime reads from pages. */
export interface RuntimeAttributes {
  /** Control id for the bank's privileges; an empty one is open to all. */
  vylcontrolid?: string;
  vyltype?: 'toggleswitch' | 'radiogroup';
  rowno?: number;
  checkedval?: string;
  uncheckedval?: string;
}

declare module 'preact' {
  interface HTMLAttributes extends RuntimeAttributes {}
}
