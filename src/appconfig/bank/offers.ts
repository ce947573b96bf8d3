/** The page where anybody can get the app. Customers send it to their friends. */
export const appPage = process.env.MAVRO_APP_PAGE || 'https://www.mavro.example/app';
