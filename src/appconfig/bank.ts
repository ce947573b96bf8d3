/** Facts of the bank, used until a reply says otherwise. */
export const bank = {
  customerCareNumber: process.env.MAVRO_CUSTOMER_CARE_NUMBER ?? '1800 425 0426',
  supportEmail: process.env.MAVRO_SUPPORT_EMAIL ?? 'support@mavro.example',
  termsPage: process.env.MAVRO_TERMS_PAGE ?? 'https://www.mavro.example/terms',
  /** Before the bank has named another one for a customer. */
  privacyPage: process.env.MAVRO_PRIVACY_PAGE ?? 'https://www.mavro.example/privacy',
  /** For money that the bank moves again and again. */
  instructionTermsPage:
    process.env.MAVRO_INSTRUCTION_TERMS_PAGE ?? 'https://www.mavro.example/terms/standing-instructions',
  transferLimitTermsPage:
    process.env.MAVRO_TRANSFER_LIMIT_TERMS_PAGE ?? 'https://www.mavro.example/ctl/ctl_terms.html',
  goldLoanRatesPage: process.env.MAVRO_GOLD_LOAN_RATES ?? 'https://www.mavro.example/jewel/jewelrate.html',
  otpValidity: 'OTP is valid for 2 mins.',
  /** The most that one UPI payment may be, in rupees. */
  largestUpiPayment: Number(process.env.MAVRO_LARGEST_UPI_PAYMENT ?? 100_000),
  /** Whether the app reads OTPs from incoming SMS. */
  readsOtp: 'Y',
  /** The bank's chat, opened from the login screen. */
  chatNumber: process.env.MAVRO_CHAT_NUMBER ?? '918004250426',
  /** The app's web server, and its page during maintenance. */
  webServer: process.env.MAVRO_WEB_SERVER ?? 'https://app.mavro.example/status',
  maintenancePage: process.env.MAVRO_MAINTENANCE_PAGE ?? 'https://app.mavro.example/maintenance',
  /** Where the opening of a new account ends. */
  accountOpeningEnd: process.env.MAVRO_ACCOUNT_OPENING_END ?? 'https://accounts.mavro.example/finished',
  /** Pages that the app shows above itself go here when they are done, and are closed. */
  webPagesEnd: process.env.MAVRO_WEB_PAGES_END ?? 'http://search.example/',
  videoKycText: 'Complete your KYC with a short video call.',
};

export const mapService = {
  /** The map's pictures. */
  tiles: process.env.MAVRO_MAP_TILES ?? 'https://tile.openstreetmap.org/{z}/{x}/{y}.png',
  attribution: process.env.MAVRO_MAP_ATTRIBUTION ?? '© OpenStreetMap contributors',
  /** Finds the way between two positions, each written as longitude and latitude. */
  directions: process.env.MAVRO_DIRECTIONS ?? '/maps/directions',
  /** Finds the address and the country of a position. */
  geocoding: process.env.MAVRO_GEOCODING ?? '/maps/geocode',
};
