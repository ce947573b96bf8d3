/** Pages about the bank, for people who aren't customers yet. */
export const aboutBank = {
  demo: process.env.MAVRO_DEMO_PAGE ?? 'https://www.mavro.example/app/demo',
  products: process.env.MAVRO_PRODUCTS_PAGE ?? 'https://www.mavro.example/products',
  profile: process.env.MAVRO_PROFILE_PAGE ?? 'https://www.mavro.example/about',
};
