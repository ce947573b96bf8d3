/** The page where customers' friends find the app. */
export const appPage = process.env.MAVRO_APP_PAGE || 'https://www.mavro.example/app';
