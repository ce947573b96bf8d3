/*
 * Opens the toll tag terms set in the app's configuration as a bank page.
 */
import { tagTerms } from '../../../appconfig/bank/tollTags.ts';
import { showBankPage } from '../../../shell/partners/webPages.ts';

export const viewTermsAndConditions = (): void => showBankPage(tagTerms, 'Terms & Conditions');
