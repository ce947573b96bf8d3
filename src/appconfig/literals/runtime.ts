/*
 * Titles and button captions for message boxes, in both languages of the app. There is one title
 * for each letter of `MessageKind`, from "I" to "P".
 */
import { literalTexts } from '../catalogue';

export const runtimeLiterals = literalTexts({
  LIT_DISP_MSG_INFO: { en: 'Information', hi: 'जानकारी' },
  LIT_DISP_MSG_ERROR: { en: 'Error', hi: 'त्रुटि' },
  LIT_DISP_MSG_WARNING: { en: 'Warning', hi: 'चेतावनी' },
  LIT_DISP_MSG_SUCCESS: { en: 'Success', hi: 'सफल' },
  LIT_DISP_MSG_CONFIRMATION: { en: 'Confirmation', hi: 'पुष्टि' },
  LIT_DISP_MSG_PROMPT: { en: 'Prompt', hi: 'प्रविष्टि' },
  LIT_YES: { en: 'Yes', hi: 'हाँ' },
  LIT_NO: { en: 'No', hi: 'नहीं' },
  LIT_OK: { en: 'OK', hi: 'ठीक है' },
  LIT_CANCEL: { en: 'Cancel', hi: 'रद्द करें' },
});
