/** How the bank takes what a customer confirms with MPIN and OTP. */
export interface Flow {
  /** The bank's name for it. Without one the request says itself what it is. */
  alias?: string;
  /** Service that authorises and does it. */
  service: string;
  /**
   * Names under `fernlight.app` of what opens the panel and what takes the result, which go along with the two requests.
   * They are `usualNames` unless given.
   */
  names?: [opened: string, result: string];
  /** The service was there before this app and doesn't want to know about it. */
  isOlder?: true;
}

/**
 * The order of the columns carries their meaning, as `flowOf` takes them apart by position. All
 * four are strings, so the compiler notices a missing column but not two that were swapped. The
 * last two are written without `fernlight.app.`, because `callIds` in authorise.ts puts that in
 * front of such names: `quickTransfer.launchAuthDiv` becomes
 * `fernlight.app.quickTransfer.launchAuthDiv`.
 */
type Columns = [alias: string, service: string, opened: string, result: string];

/**
 * Adding, changing and deleting an instruction share this service, and the alias says which is
 * meant. `instructionWithTransfer` and `addInstruction` even have the same alias and result name,
 * and differ only in the name of what opens the panel.
 */
const instruction = 'StandingInstructionThreefactorAuth';
/**
 * Serves transfers to own accounts, to others within the bank, and the quick form of the latter.
 * `ownTransfer` and `withinTransfer` are alike but for their alias, so a wrong alias there would
 * present one kind of transfer as the other.
 */
const withinBank = 'ThreeFactorAuth_ValidateTransaction';
/**
 * Takes transfers to an account as well as those by MMID, each in a usual and a quick form. The
 * result names differ too: `impsTransfer` has `validateAuthCBIMPS`, whereas `mobileTransfer` has
 * the plain `validateAuthCB`.
 */
const imps = 'ThreeFactorAuth_ValidateTransferIMPS';
/**
 * One service for both NEFT and RTGS. Within the usual pair and within the quick pair, the rows
 * are the same except for the alias, which alone tells the two kinds of transfer apart.
 */
const neftRtgs = 'ThreeFactorAuth_ValidateTransferNEFT_RTGS';
/**
 * Shared by the rows that add or delete billers, schedule bills or manage autopay. Paying a bill
 * goes to other services, so a change of this name leaves `payBill` and `payRegisteredBill` as
 * they are.
 */
const billers = 'HBDBBPSThreefactorAuth';
/**
 * Despite the "Creation" in its name, this also takes the closure and the repayment of a loan on a
 * deposit. Each of the three rows has an alias and a pair of names of its own.
 */
const depositLoan = 'DepoAccLoanCreationThreeFactorAuth';
/**
 * The name speaks of closure, but drawing on a gold loan and releasing collateral go through it as
 * well. Its three rows open with `LaunchAuthDiv`, with a capital L, unlike the `launchAuthDiv` of
 * many other rows. The spelling goes out with the request, so it shouldn't be evened out.
 */
const goldLoan = 'OGLClosureServiceThreefactorAuth';
/**
 * Used by the four rows whose names begin with `pre`: a shop's code, a bill, and recharges of a
 * mobile or a television. Each has a counterpart with a service of its own, such as `bharatQr` for
 * `preBharatQr`. It is exported so that other modules can refer to the service without repeating
 * the string.
 */
export const preLoginService = 'ThreeFactorAuth_PreLoginServices';

// biome-ignore format: a line for each flow.
const table = {
  // Transfers and payees
  ownTransfer: ['TRANSFER_OWN_TRANSFER', withinBank, 'launchAuthDiv', 'validateAuthCB'],
  withinTransfer: ['TRANSFER_WITHIN_QZR_TRANSFER', withinBank, 'launchAuthDiv', 'validateAuthCB'],
  neftTransfer: ['TRANSFER_OTHER_BANK_NEFT', neftRtgs, 'launchAuthDiv', 'validateAuthCBNEFTRTGS'],
  rtgsTransfer: ['TRANSFER_OTHER_BANK_RTGS', neftRtgs, 'launchAuthDiv', 'validateAuthCBNEFTRTGS'],
  impsTransfer: ['TRANSFER_OTHER_BANK_IMPS', imps, 'launchAuthDiv', 'validateAuthCBIMPS'],
  mobileTransfer: ['TRANSFER_IMPS_MMID_TRANSFER', imps, 'launchAuthDiv', 'validateAuthCB'],
  quickWithin: ['TRANSFER_QUICK_WITHIN', withinBank, 'quickTransfer.launchAuthDiv', 'quickTransfer.validateAuthCB'],
  quickMobile: ['TRANSFER_QUICK_MMID', imps, 'quickTransfer.launchAuthDiv', 'quickTransfer.validateAuthCB'],
  quickNeft: ['TRANSFER_QUICK_NEFT', neftRtgs, 'quickTransfer.launchAuthDiv', 'quickTransfer.validateAuthCB'],
  quickRtgs: ['TRANSFER_QUICK_RTGS', neftRtgs, 'quickTransfer.launchAuthDiv', 'quickTransfer.validateAuthCB'],
  quickImps: ['TRANSFER_QUICK_IMPS', imps, 'quickTransfer.launchAuthDiv', 'quickTransfer.validateAuthCB'],
  instructionWithTransfer: ['SERVICE_REQUEST_STANDING_INSTRUCTION_ADDITION', instruction, 'launchAuthDiv', 'validateSIAddAuthCB'],
  addInstruction: ['SERVICE_REQUEST_STANDING_INSTRUCTION_ADDITION', instruction, 'StandingInstruction_Addition.launchSIAdditionAuthDiv', 'StandingInstruction_Addition.validateSIAddAuthCB'],
  changeInstruction: ['SERVICE_REQUEST_STANDING_INSTRUCTION_MODIFY', instruction, 'launchSIAuthDiv', 'StandingInstruction_View.validateSIAuthCB'],
  deleteInstruction: ['SERVICE_REQUEST_STANDING_INSTRUCTION_DELETE', instruction, 'launchSIAuthDiv', 'StandingInstruction_View.validateSIAuthCB'],
  governmentBatch: ['PFMSEPA_AUTHORIZEPAYMENT', 'PFMSAuthorizeThreeFactorAuth', 'PFMSEPA_AuthorizePayment.launchAuthDiv', 'PFMSEPA_AuthorizePayment.validateAuthCB'],
  addPayee: ['PAYEE_ADD', 'AddPayeeThreefactorAuth', 'launchAddpayeeAuth', 'validateAddPayeeAuthCB'],

  // Codes of shops
  bharatQr: ['BHARAT_QR_PAYMENT', 'ThreeFactorAuth_BQRPayment', 'launchAuthDivBQR', 'validateAuthCB'],
  preBharatQr: ['PRE_BHARAT_QR_PAYMENT', preLoginService, 'launchAuthDivPreBQR', 'validateAuthpreCB'],

  // Billers and bills
  addBiller: ['BILL_PAY_ADD_BILLER', billers, 'launchOTPAuthDiv', 'addBillerCallback'],
  deleteBiller: ['BILL_PAY_DELETE_BILLER', billers, 'launchOTPAuthDivDelete', 'deleteBillerCallback'],
  payBill: ['BILL_PAY_INSTANT_BILL_PAYMENT', 'DIZInstantBillPaythreefactorAuth', 'launchAuthDivInstantBillPay', 'validateAuthInstantCB'],
  payRegisteredBill: ['BILL_PAY_FETCH_PAY_BILLS', 'DIZInstantBillPaythreefactorAuth', 'launchotpAuthDiv', 'validateAuthPaybillsCB'],
  preBill: ['PRE_BILL_PAY', preLoginService, 'launchAuthDivPreInst', 'validateAuthpreInstCB'],
  addOlderBiller: ['', billers, 'launchOTPAuthDiv', 'addBillerCallback'],
  deleteOlderBiller: ['', billers, 'launchOTPAuthDiv', 'deleteBillerCallback'],
  scheduleBill: ['MODIFY_SCHEDULE_PAYMENT', billers, 'BBPS_Threefactor.launchAuthPreApproved', 'BBPS_Threefactor.validatePreApprovedLoansAuthCB'],
  moveSchedule: ['RE_SCHEDULE_PAYMENT', billers, 'BBPS_Threefactor.launchAuthPreApproved', 'BBPS_Threefactor.validatePreApprovedLoansAuthCB'],
  stopSchedule: ['STOP_SCHEDULE_PAYMENT', billers, 'BBPS_Threefactor.launchAuthPreApproved', 'BBPS_Threefactor.validatePreApprovedLoansAuthCB'],
  creditCardBill: ['CREDIT_CARD_PAYMENT', 'CreditCardPymThreefactorAuth', 'launchAuthDiv', 'validateAuthCB'],
  partnerOrder: ['', 'ThreeFactorAuth_Nuclei', 'launchAuthDiv', 'validateAuthCB'],
  addAutopay: ['BILL_PAY_AUTO_PAYMENT_ADD', billers, 'launchAutoPayAuthDiv', 'addAutoPayCallback'],
  changeAutopay: ['BILL_PAY_AUTO_PAYMENT_MODIFY', billers, 'launchAutoPayAuthDiv', 'modifyAutoPayCallback'],
  deleteAutopay: ['', billers, 'launchOTPAuthDivDelete', 'deleteBillerAutoPayCallback'],
  stopAutopay: ['BILL_PAY_AUTO_PAYMENT_STOP', billers, 'launchOTPAuthDivDelete', 'stopAutoPayCallback'],
  electricityBill: ['TNEB_BILL_PAYMENT', 'ThreeFactorAuth_TNEB', 'launchAuthDivTNEB', 'validateAuthTNEBCB'],

  // Recharges
  rechargeMobile: ['BILL_PAY_RECHARGE_MOB', 'DIZRechargethreefactorAuth', 'launchMobileRechargeAuthDiv', 'validateAuthCB'],
  rechargeTelevision: ['BILL_PAY_RECHARGE_DTH', 'DIZRechargethreefactorAuth', 'launchMobileRechargeAuthDiv', 'validateAuthCB'],
  preRechargeMobile: ['PRE_RECHARGE_MOB', preLoginService, 'launchAuthDiv', 'validateAuthCB'],
  preRechargeTelevision: ['PRE_RECHARGE_DTH', preLoginService, 'launchAuthDiv', 'validateAuthCB'],
  rechargeWallet: ['', 'ThreeFactorAuth_PZWallet_Recharge', 'PZWallet.Recharge.launchAuthDiv', 'PZWallet.Recharge.validateAuthCB'],

  // Deposits
  openTermDeposit: ['DEPOSITS_OPENFD', 'DepositFDOpenThreeFacAuth', 'launchFDAuthDiv', 'validateFDAuthCB'],
  openRecurringDeposit: ['DEPOSITS_OPENRD', 'OpenRDThreeFacAuth', 'launchRDAuthDiv', 'validateRDAuthCB'],
  openCombinedDeposit: ['DEPOSITS_TWINHARVEST', 'TwinHarvestDepositThreefactorAuth', 'launchTVHAuth', 'validateTVHAuthCB'],
  closeTermDeposit: ['DEPOSITS_FD_REDEMPTION', 'FDClosureThreefactorAuth', 'FD_Redemption.launchAuthDiv', 'FD_Redemption.validateAuthCB'],
  closeRecurringDeposit: ['DEPOSITS_RD_REDEMPTION', 'RDClosureThreefactorAuth', 'RD_Redemption.launchAuthDiv', 'RD_Redemption.validateAuthCB'],
  topUpDeposit: ['DEPOSITS_RD_FLEXI_TOPUP', 'RDFlexiTopUpThreefactorAuth', 'RD_FlexTopup.launchAuthDiv', 'RD_FlexTopup.validateAuthCB'],
  payDepositAhead: ['DEPOSITS_RD_ADVANCEPAYMENT', 'RDAdvancePaymentThreefactorAuth', 'RD_AdvancePayment.launchAuthDiv', 'RD_AdvancePayment.validateAuthCB'],
  openDepositLoan: ['EDLACCOPEN', depositLoan, 'OpenDepositLoan.launchAuthDiv', 'OpenDepositLoan.validateAuthCB'],
  closeDepositLoan: ['EDLPRE_CLOSURE', depositLoan, 'PreClosureDepositLoan.launchAuthDiv', 'PreClosureDepositLoan.validateAuthCB'],
  repayDepositLoan: ['EDLACCREPAYMENT', depositLoan, 'RepaymentDepositLoan.launchAuthDiv', 'RepaymentDepositLoan.validateAuthCB'],

  // Cards
  domesticCardLimits: ['CARD_CONTROL_TRANS_DOMESTIC', 'DCMThreeFactorAuth', 'launchDBCAuthDiv', 'validateDBCAuthCB'],
  foreignCardLimits: ['CARD_CONTROL_TRANS_INTERNATIONAL', 'DCMThreeFactorAuth', 'launchDBCAuthDiv', 'validateDBCAuthCB'],
  cardPin: ['CARD_CONTROL_INSTANT_PIN_GENERATION', 'DBC_ThreeFactorInstantPINGeneration', 'launchDBCAuthDiv', 'validateDBCAuthCB'],
  issueVirtualCard: ['VIRTUALDEBITCARD', 'VirtualDebitCardThreeFactorAuth', 'launchVirtualDebitAuth', 'VDCvalAuthCB'],
  showNewCard: ['VIRTUALDEBITCARD', 'VirtualDebitCardCVVTwoFactorAuth', 'launchUnMaskNumberAuth', 'unMaskNumberCB'],
  showCard: ['VIRTUALDEBITCARD', 'VirtualDebitCardCVVTwoFactorAuth', 'launchviewUnMaskNumberAuth', 'ViewUnMaskNumberCB'],
  showCardToConvert: ['VIRTUALDEBITCARD', 'VirtualDebitCardCVVTwoFactorAuth', 'launchconvertUnMaskNumberAuth', 'ConvertUnMaskNumberCB'],
  showConvertedCard: ['VIRTUALDEBITCARD', 'VirtualDebitCardCVVTwoFactorAuth', 'launchUnMaskNumberConvAuth', 'UnMaskNumberConvCB'],
  convertCard: ['VIRTUALDEBITCARD', 'ConvertPhysicalDebitCardTwoFactorAuth', 'launchConvertCardAuth', 'convertCardCB'],
  virtualCardPin: ['VIRTUALDEBITCARD', 'VirtualDebitCardSetPinThreeFactorAuth', 'launchSetPinAuthDiv', 'SetPINAuthCB'],

  // Loans and statements
  taxForm: ['DEPOSITS_FORM15GH', 'Form15GHK091ThreefactorAuth', 'Form15GH.confirmForm15GHcallBack', 'Form15GH.validateform15GHAuthCB'],
  loanPayment: ['LOAN_PAYMENT', 'LoanPaymentThreefactorAuth', 'Loan_Payment.launchLPAuthDiv', 'Loan_Payment.validateLPAuthCB'],
  releaseCollateral: ['OGL COLLATERALS', goldLoan, 'LaunchAuthDiv', 'OGL_Collateral.validateCollateralClosureCB'],
  drawGoldLoan: ['OGL_LOAN_AVAILMENT', goldLoan, 'LaunchAuthDiv', 'OGL_LoanAvail.validateLoanAvailCB'],
  closeGoldLoan: ['OGL_CLOSURE', goldLoan, 'LaunchAuthDiv', 'OGL_LoanClosure.validateLoanClosureCB'],
  endPaperStatement: ['SERVICE_REQUEST_PHYSICAL_STMT_DEREGISTER', 'PSDeregistrationThreefactorAuth', 'PhysicalStatmentDeregister.callOpenauth', 'PhysicalStatmentDeregister.validateDeregAuthCB'],

  // Service requests and KYC
  positivePay: ['CHEQUE_SERVICES_CPPS', 'CPPSThreefactorAuth', 'ChequePositivePaysystem.launchCPPSAuthDiv', 'ChequePositivePaysystem.validateCPPSAuthCB'],
  cancelMandate: ['NPCI_MANDATE_CANCEL', 'NPCIMandateThreeFactorAuth', 'NPCI_Mandate_Management.launchNPCIAuth', 'NPCI_Mandate_Management.validateNPCIAuthCB'],
  reKyc: ['REKYC', 'ReKycThreefactorAuth', 'RE_KYC.launchAuthReKyc', 'RE_KYC.validateReKycCB'],
  digitalReKyc: ['DIGITAL_REKYC', 'ReKycThreefactorAuth', 'Digital_ReKYC.launchRDAuthDiv', 'Digital_ReKYC.validateReKycCB'],
  videoKyc: ['VKYC_BOOKING', 'VkycCustomerInterestThreefactorAuth', 'VKYC_Booking.launchVKYCAuthDiv', 'VKYC_Booking.validateVKYCAuthCB'],

  // Travel
  topUpTag: ['POST_FASTAG_RECHARGE_TOPUP', 'ThreeFactorAuth_FastagRecharge', 'launchAuthDivFastag', 'validateAuthfastagCB'],
  transferBetweenTags: ['POST_FASTAG_RECHARGE_BALANCE_TRN', 'ThreeFactorAuth_FastagRecharge', 'launchAuthDivFastag', 'validateAuthfastagCB'],
  changeVehicleNumber: ['POST_FASTAGUPDATE_VEHICLE', 'FastagUpdateVehicleNumberThreefactorAuth', 'FASTagUpdateVehicleNumber.callThreeFactor', 'FASTagUpdateVehicleNumber.validateVRNUpdateAuthCB'],
  bookTrain: ['IRCTC_BOOKING', 'IRCTCPymThreefactorAuth', 'IRCTC_AccountDetails.ConfirmPage', 'IRCTC_AccountDetails.validateIrctcAuthCB'],
  cancelTrain: ['IRCTC_CANCEL_BOOKING', 'IRCTCCancelThreeFactorAuth', 'IRCTC_CancelBooking.ConfirmAuth', 'IRCTC_CancelBooking.validateIrctcAuthCB'],
  refundTrain: ['IRCTC_TDR', 'IrctcFileTDRThreefactorAuth', 'IRCTC_TDR.launchAuthDiv', 'IRCTC_TDR.validateIrctcAuthCB'],
  trainUserId: ['IRCTCFORGOTUSERID', 'IrctcUserRegnForgotPassThreefactor', 'IRCTC_ForgetPassword.launchAuthDiv', 'IRCTC_ForgetPassword.validateAuthCB'],
  trainPassword: ['IRCTCFORGOTPASS', 'IrctcUserRegnForgotPassThreefactor', 'IRCTC_ForgetPassword.launchAuthDiv', 'IRCTC_ForgetPassword.validateAuthCB'],
  trainRegistration: ['IRCTCUSRREGN', 'IrctcUserRegnForgotPassThreefactor', 'IRCTC_NewRegistration.launchAuthDiv', 'IRCTC_NewRegistration.validateAuthCB'],

  // Investments and schemes
  governmentScheme: ['SOCIALSECURITYSCHEME', 'socialSecurityThreeFactorAuth', 'GovernmentScheme.launchAuthDiv', 'GovernmentScheme.FinalscrnCB'],
  openTradingAccount: ['TRADINGACCNT_OPENING', 'OnlineTradingAccountThreeFactor', 'OpenTradingAccount.launchAuthDiv', 'OpenTradingAccount.validateOTA3FactorCB'],
  onlineTradingAccount: ['TRADINGACCNT_OPENING', 'OnlineTradingAccountThreeFactor', 'Online_Trading_Account.launchAuthDiv', 'Online_Trading_Account.validateOTA3FactorCB'],
} satisfies Record<string, Columns>;

/**
 * Either a key of the table or a complete flow, for a caller whose flow has no row. Because the
 * table is checked with `satisfies` instead of being annotated as a `Record`, its exact keys
 * survive in the type, and a misspelt name such as `neftTransfers` doesn't compile.
 */
export type FlowName = keyof typeof table | Flow;

/**
 * Flows that get `isOlder`, for which `requestFor` in authorise.ts leaves `newapp` out of the
 * request. This is a list of its own because the rows have no column for it: whoever renames or
 * removes one of these rows must change it here too, and the compiler points that out. It has no
 * effect on flows that are passed as objects.
 */
const older: FlowName[] = ['addOlderBiller', 'deleteOlderBiller', 'rechargeWallet'];

/**
 * Turns a row of the table into the named fields of a `Flow`. For example, `neftTransfer` gives
 * the alias `TRANSFER_OTHER_BANK_NEFT`, the service `ThreeFactorAuth_ValidateTransferNEFT_RTGS`
 * and the names `launchAuthDiv` and `validateAuthCBNEFTRTGS`. Each lookup by name builds a new
 * object, so a caller that changes the result doesn't alter the table.
 */
export function flowOf(name: FlowName): Flow {
  // A complete flow is returned as it is, the same object and not a copy. Nothing is filled in:
  // `names` may be missing, and `isOlder` counts only if the caller has set it. This has to come
  // before the lookup, which needs a string.
  if (typeof name === 'object') return name;
  // A name that isn't in the table can only come from code that gets round the types. It would
  // find undefined here, and taking that apart throws a TypeError, so no request could go out with
  // a wrong service.
  const [alias, service, opened, result] = table[name] as Columns;
  // Spreading `false` adds nothing, so `isOlder` is either true or absent, as its type demands.
  // `rechargeWallet` is in the list and gets `isOlder: true`; `rechargeMobile` isn't, and its flow
  // has no such field. The two names are put together as a pair in the order opened, result, which
  // matches the two requests: first the one for the OTP, then the one that authorises.
  return { alias, service, names: [opened, result], ...(older.includes(name) && { isOlder: true }) };
}
