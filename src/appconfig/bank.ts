/** Facts of the bank, used until a reply says otherwise. */
export const bank = {
  /** The telephone number of customer care, as customers read it. Not a toll-free one: they also call from abroad. */
  customerCareNumber: process.env.MAVRO_CUSTOMER_CARE_NUMBER || '+91 800 425 0426',
  /** The e-mail address of customer care. */
  supportEmail: process.env.MAVRO_SUPPORT_EMAIL || 'support@mavro.example',
  /** The terms of mobile banking, which customers accept when they register. */
  termsPage: process.env.MAVRO_TERMS_PAGE || 'https://www.mavro.example/terms',
  /** The bank's privacy policy. */
  privacyPage: process.env.MAVRO_PRIVACY_PAGE || 'https://www.mavro.example/privacy',
  /** The terms of standing instructions. */
  instructionTermsPage:
    process.env.MAVRO_INSTRUCTION_TERMS_PAGE || 'https://www.mavro.example/terms/standing-instructions',
  /** The terms that customers accept when they change their transfer limit. */
  transferLimitTermsPage:
    process.env.MAVRO_TRANSFER_LIMIT_TERMS_PAGE || 'https://www.mavro.example/ctl/ctl_terms.html',
  /** The page with the rates of gold loans. */
  goldLoanRatesPage: process.env.MAVRO_GOLD_LOAN_RATES || 'https://www.mavro.example/jewel/jewelrate.html',
  otpValidity: 'OTP is valid for 2 mins.',
  /** The most that one UPI payment may be, in rupees. */
  largestUpiPayment: Number(process.env.MAVRO_LARGEST_UPI_PAYMENT || 100_000),
  /** Whether the app reads OTPs from incoming SMS. */
  readsOtp: 'Y',
  /** The WhatsApp number of the bank's chat, with the country code. */
  chatNumber: process.env.MAVRO_CHAT_NUMBER || '918004250426',
  /** A page of the bank that always answers, even during maintenance. It shows the app that the phone is online. */
  webServer: process.env.MAVRO_WEB_SERVER || 'https://app.mavro.example/status',
  /** A page that exists only during maintenance. The app then shows it instead of its first screen. */
  maintenancePage: process.env.MAVRO_MAINTENANCE_PAGE || 'https://app.mavro.example/maintenance',
  /** Where the pages for opening an account lead at their end. The app closes them at exactly this address. */
  accountOpeningEnd: process.env.MAVRO_ACCOUNT_OPENING_END || 'https://accounts.mavro.example/finished',
  /** Where all other pages of the bank and its partners lead at their end. The app closes them at exactly this address. */
  webPagesEnd: process.env.MAVRO_WEB_PAGES_END || 'http://search.example/',
  videoKycText: 'Complete your KYC with a short video call.',
};

export const mapService = {
  /** The pictures of the map of branches. OpenStreetMap's own server isn't meant for an app with many users. */
  tiles: process.env.MAVRO_MAP_TILES || 'https://tile.openstreetmap.org/{z}/{x}/{y}.png',
  /** Names the maker of the map, below it. */
  attribution: process.env.MAVRO_MAP_ATTRIBUTION || '© OpenStreetMap contributors',
  /** The map service that finds the address of a position, called like Google's Geocoding API. Its key comes from the middleware. */
  geocoding: process.env.MAVRO_GEOCODING || '/maps/geocode',
  /** Finds the way between two positions, as OSRM does. No screen needs it, only the container's `routeMap`. */
  directions: process.env.MAVRO_DIRECTIONS || '',
};
