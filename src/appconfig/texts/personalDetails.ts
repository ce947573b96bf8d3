/*
 * Captions about logging out, Aadhaar and the choice of a language, with the customer's consent in
 * three languages. Some of them ignore the language of the app on purpose of their name: they hold
 * the same text under `en` and `hi`.
 */
import { literalTexts } from '../catalogue.ts';

/**
 * The name of a disclaimer fixes its language. With the app in Hindi, "LIT_OTP_Disclaimer_English"
 * still gives the English text. A change of wording must therefore go into both `en` and `hi` of
 * that entry, or the consent would differ with the app's language.
 */
export const captions = literalTexts({
  LIT_LOGOUT: { en: 'Log out', hi: 'लॉग आउट' },
  LIT_VIA_AADHAAR: { en: 'Via Aadhaar', hi: 'आधार द्वारा' },
  LIT_MANUAL: { en: 'Manual', hi: 'स्वयं भरें' },
  LIT_Tamill: { en: 'தமிழ்', hi: 'தமிழ்' },
  LIT_OTP_Disclaimer_English: {
    en: 'I agree that the bank verifies my Aadhaar number or Virtual ID with an OTP, and links the number to my accounts. The bank uses it for KYC and as the law requires.',
    hi: 'I agree that the bank verifies my Aadhaar number or Virtual ID with an OTP, and links the number to my accounts. The bank uses it for KYC and as the law requires.',
  },
  LIT_OTP_Disclaimer_Tamil: {
    en: 'என் ஆதார் எண்ணை அல்லது மெய்நிகர் அடையாளத்தை வங்கி OTP மூலம் சரிபார்த்து, அந்த எண்ணை என் கணக்குகளுடன் வைத்திருக்க நான் ஒப்புக்கொள்கிறேன். வாடிக்கையாளர்களை அறியவும் சட்டம் கேட்பதற்காகவும் மட்டுமே வங்கி இதைப் பயன்படுத்தும்.',
    hi: 'என் ஆதார் எண்ணை அல்லது மெய்நிகர் அடையாளத்தை வங்கி OTP மூலம் சரிபார்த்து, அந்த எண்ணை என் கணக்குகளுடன் வைத்திருக்க நான் ஒப்புக்கொள்கிறேன். வாடிக்கையாளர்களை அறியவும் சட்டம் கேட்பதற்காகவும் மட்டுமே வங்கி இதைப் பயன்படுத்தும்.',
  },
  LIT_OTP_Disclaimer_Hindi: {
    en: 'मैं सहमत हूँ कि बैंक मेरे आधार नंबर या वर्चुअल आईडी की ओटीपी से जाँच करे और नंबर को मेरे खातों के साथ रखे। बैंक इसका उपयोग अपने ग्राहकों को जानने और क़ानून की माँग पूरी करने के लिए करता है।',
    hi: 'मैं सहमत हूँ कि बैंक मेरे आधार नंबर या वर्चुअल आईडी की ओटीपी से जाँच करे और नंबर को मेरे खातों के साथ रखे। बैंक इसका उपयोग अपने ग्राहकों को जानने और क़ानून की माँग पूरी करने के लिए करता है।',
  },
});

declare module '../catalogue.ts' {
  interface Captions extends Own<typeof captions> {}
}
