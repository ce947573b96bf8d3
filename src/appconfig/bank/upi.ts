export const upi = {
  /** The version of UPI that the app speaks. */
  version: process.env.MAVRO_UPI_VERSION ?? '2.3',
  /** Seconds that the bank's UPI server needs before it can be asked about the SMS that binds a phone. */
  verificationDelay: Number(process.env.MAVRO_UPI_VERIFICATION_DELAY ?? 5),
  /** Goes with payments that have no reference address of their own. */
  website: process.env.MAVRO_WEBSITE ?? 'https://www.mavro.example',
  /** The UPI server gives out profiles only with this key. */
  profileKey: process.env.MAVRO_UPI_PROFILE_KEY ?? '699emeyxviyogijeas',
  /** Sent if the map service knows no address for a position: a place, and its latitude and longitude. */
  fallbackPlace: process.env.MAVRO_UPI_FALLBACK_PLACE ?? 'Chennai',
  fallbackPosition: process.env.MAVRO_UPI_FALLBACK_POSITION ?? '13.082680,80.270718',
};
