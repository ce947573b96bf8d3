/*
 * Holds the messages for choosing an MPIN, registering and opening an account, and one caption for
 * going on. Messages and captions are separate tables, because only messages have a type that
 * picks the box.
 */
import { literalTexts, messageTexts } from '../catalogue.ts';

/**
 * "QZR-ACCOUNT-UNKNOWN" has type "I" because the outcome is open: the account may exist already,
 * so the text sends customers to customer care before they apply again.
 */
export const messages = messageTexts({
  'QZR-TPIN-REP': {
    type: 'E',
    en: 'This MPIN repeats its digits. Please choose one that is harder to guess.',
    hi: 'इस MPIN में अंक दोहराए गए हैं। कृपया ऐसा MPIN चुनें जिसका अनुमान लगाना कठिन हो।',
  },
  'QZR-REG-002': {
    type: 'E',
    en: 'You are already registered for mobile banking. Please log in with your PIN.',
    hi: 'आप मोबाइल बैंकिंग के लिए पहले से पंजीकृत हैं। कृपया अपने पिन से लॉग इन करें।',
  },
  'QZR-REG-003': {
    type: 'E',
    en: 'Your details do not match our records. Please contact your branch.',
    hi: 'आपका विवरण हमारे रिकॉर्ड से मेल नहीं खाता। कृपया अपनी शाखा से संपर्क करें।',
  },
  'QZR-REG-004': {
    type: 'E',
    en: 'Your registration has expired. Please register again.',
    hi: 'आपके पंजीकरण की अवधि समाप्त हो गई है। कृपया फिर से पंजीकरण करें।',
  },
  'QZR-REG-005': {
    type: 'E',
    en: 'Mobile banking is not available for your account. Please contact your branch.',
    hi: 'आपके खाते के लिए मोबाइल बैंकिंग उपलब्ध नहीं है। कृपया अपनी शाखा से संपर्क करें।',
  },
  'QZR-ACCOUNT-UNKNOWN': {
    type: 'I',
    en: "Your new account isn't confirmed yet. Please call customer care before you apply again.",
    hi: 'आपके नए खाते की अभी पुष्टि नहीं हुई है। दोबारा आवेदन करने से पहले कृपया कस्टमर केयर को कॉल करें।',
  },
});

export const captions = literalTexts({
  LIT_PROCEED: { en: 'Proceed', hi: 'आगे बढ़ें' },
});

/**
 * One block extends both interfaces, as this area has both kinds of text.
 */
declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
  interface Captions extends Own<typeof captions> {}
}
