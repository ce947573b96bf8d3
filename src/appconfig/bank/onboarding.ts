/** For people who aren't customers yet. */
export const aboutBank = {
  /** The page that shows what the app can do. */
  demo: process.env.MAVRO_DEMO_PAGE || 'https://www.mavro.example/app/demo',
  /** The page about the bank's products. */
  products: process.env.MAVRO_PRODUCTS_PAGE || 'https://www.mavro.example/products',
  /** The page about the bank itself. */
  profile: process.env.MAVRO_PROFILE_PAGE || 'https://www.mavro.example/about',
};
