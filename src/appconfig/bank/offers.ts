/** Where somebody finds the app who has heard of it from a friend. */
export const appPage = process.env.MAVRO_APP_PAGE ?? 'https://www.mavro.example/app';
