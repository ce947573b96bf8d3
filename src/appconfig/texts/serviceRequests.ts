import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'QZR-REQUEST-UNKNOWN': {
    type: 'I',
    en: "The bank's answer didn't reach your phone, so we don't know yet whether your request has arrived. Please ask your branch before you send it again.",
    hi: 'बैंक का उत्तर आपके फ़ोन तक नहीं पहुँचा, इसलिए अभी पता नहीं है कि आपका अनुरोध पहुँचा या नहीं। इसे दोबारा भेजने से पहले कृपया अपनी शाखा से पूछें।',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
