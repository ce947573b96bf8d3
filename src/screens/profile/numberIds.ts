/** The partly hidden numbers of the profile, with their elements in the page. */
export const hiddenNumbers = {
  CKYC: { row: 'CKYCView_ul', number: 'myProfile_CKYCNo', show: 'openView', hide: 'closeHide' },
  Aadhar: { row: 'AadhaarView_ul', number: 'myProfile_AadhaarNo', show: 'openViewAD', hide: 'closeHideAD' },
};

export type HiddenNumber = keyof typeof hiddenNumbers;
