export const upi = {
  /** The version of UPI that the app speaks. */
  version: process.env.MAVRO_UPI_VERSION || '2.3',
  /** Seconds that the bank's UPI server needs before it can be asked about the SMS that binds a phone. */
  verificationDelay: Number(process.env.MAVRO_UPI_VERIFICATION_DELAY || 5),
  /** The bank's website, which goes with UPI payments that name no page of their own. */
  website: process.env.MAVRO_WEBSITE || 'https://www.mavro.example',
  /** The key that the bank's UPI server wants from the app before it gives out a customer's UPI profile. */
  profileKey: process.env.MAVRO_UPI_PROFILE_KEY || '699emeyxviyogijeas',
  /** The place that UPI payments name if the map service knows none. */
  fallbackPlace: process.env.MAVRO_UPI_FALLBACK_PLACE || 'Chennai',
  /** Its latitude and longitude. */
  fallbackPosition: process.env.MAVRO_UPI_FALLBACK_POSITION || '13.082680,80.270718',
};
