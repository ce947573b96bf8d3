export const directions = {
  /** Shows the way by car, in the phone's own map app. Without "https://", which iPhones replace. */
  site: process.env.MAVRO_DIRECTIONS_SITE || 'www.google.com/maps/dir/',
};
