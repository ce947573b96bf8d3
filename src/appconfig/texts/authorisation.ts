import { messageTexts } from '../catalogue';

export const messages = messageTexts({
  'QZR-ERR-MPINOTP': {
    type: 'E',
    en: 'The OTP could not be sent. Please try again.',
    hi: 'OTP नहीं भेजा जा सका। कृपया पुनः प्रयास करें।',
  },
});
