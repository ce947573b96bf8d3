/*
 * Tells customers how an order ended, or that its end isn't known. Unknown and pending orders have
 * type "I", not "E", so the box doesn't call an order failed that may still go through. In these
 * texts "<#>" stands last, so the caller's text must read as a sentence of its own.
 */
import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'QZR-ERR-MPINOTP': {
    type: 'E',
    en: 'The OTP could not be sent. Please try again.',
    hi: 'OTP नहीं भेजा जा सका। कृपया पुनः प्रयास करें।',
  },
  'QZR-ORDER-UNKNOWN': {
    type: 'I',
    en: "The bank's answer didn't reach your phone, so we don't know the outcome yet. <#>",
    hi: 'बैंक का उत्तर आपके फ़ोन तक नहीं पहुँचा, इसलिए परिणाम अभी पता नहीं है। <#>',
  },
  'QZR-ORDER-DONE': {
    type: 'S',
    en: 'Your request has been carried out. <#>',
    hi: 'आपने जिसकी पुष्टि की थी, वह पूरा हो गया है। <#>',
  },
  'QZR-ORDER-PENDING': {
    type: 'I',
    en: 'Your request is being processed. <#>',
    hi: 'आपने जिसकी पुष्टि की थी, वह प्रक्रिया में है। <#>',
  },
  'QZR-ORDER-DEBITED': {
    type: 'E',
    en: 'Your payment was not accepted. <#>',
    hi: 'आपका भुगतान स्वीकार नहीं हुआ। <#>',
  },
  'QZR-ORDER-REFUSED': {
    type: 'E',
    en: 'Your request was not carried out. <#>',
    hi: 'आपने जिसकी पुष्टि की थी, वह पूरा नहीं हुआ। <#>',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
