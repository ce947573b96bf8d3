/**
 * What the bank sends as lists. Some of its systems send a list of one record as that record alone, so the reply itself
 * doesn't tell. If a service's whole answer is a list, the service is named here. If a name means a list only in some
 * places, its whole path is given, with or without the service.
 */
export const lists = new Set(
  `
  AccountDet AccountListResponse AccountStatement additional_info additional_validation_details addressProofData
  allowed_payment_methods
  AndriodBundleId appBidList applicableBerthTypes ApplicationName arrayofApp ATMLocator Authenticator1 Authenticator2
  Authenticator3 Authenticator4 Authenticator5 authenticators avlClasses avlDayList
  BatchDetails batchDetails BenefAccVal BillerDetail BillList billlist blockDates BlockOutParam
  boardingStationList BranchLocator BRN_BranchAddress BRN_BranchList BRN_CityList
  BRN_StateList
  CancelDetails canList cardDetail CardDetails CASAAccList CASAAccountArray CategoryData CDMLocator CHASSISDETAILS
  ChequeDetails ChqDet Collaterals controls Converter CountryRecordData CredsAllowed currentTransactions
  CUSTOMERDETAILS CUSTOMERS
  dateSlots DebitAccList DebitAcctDet DepositAccList depositAccountArray DepositCatList
  DepositInterestRate DepositLoanAccList displayPromoRes DispositionComplaints DOMESTIC_RD_ACC DpIdList
  FeedbackDetails Fetchatmaddress Fetchatmbranch Fetchatmcity Fetchbrnaddress Fetchbrnbranch Fetchbrncity
  Fetchcdmaddress Fetchcdmbranch Fetchcdmcity FetchFTLimit FetchQZRBlockOutParam
  FinancialYearDetails foodDetails
  GetBank GetBranch GetHistoryData GetIFSC GrievanceData
  HolidayStateList
  idProofData IFSCValidator IMPSBankName informationMessage interfaces invrCatList IOSBundleId ipoDetail issueDtls
  languageList linkedAcc list_of_values listMccModel LoanAccList LoanCategory LoanPaymentMode Loanstmt
  LockerDet
  MaturitInst MaturitInst1 MaturitInst2 mccGRPList MiniStmt
  negativeRelationType NORMAL_TVH NRE_TD_ACC NRO_TD_ACC
  OccupationDetais occupationTypeData optionsRequestList
  PassengerDetails physicalDergisterFrequency postofficeList promo1Arry promo2Arry psgnDtlList
  queries questionRequestList QuotaList
  RechargeHistory registrationDetails REGULAR_TD_ACC RelationTypeList REPAMENT ResponseArray
  responseJsonUI resultset
  Schemes screens searchMaster SecurityQuestions SiLists SpecialDepositDetails SR_CITIZEN_TD_ACC
  SR_CITIZEN_TVH_ACC SR_FetchCities SR_FetchCountries SR_FetchStates SR_RelationType STAFF STAFF_TD_ACC
  STAFF_TVH_ACC StaffProdList standingInsFrequency
  stationList subCategory SunBrnList
  tbMbAllpayee tbMbFavourite tbMbRelationtype tdrReasonList TDSCertificateDetails TdsInquiry Tickets
  timeSlots tittleData TNEBTransaction trainBtwnStnsList trainDetails tranList tranM TRANSACTIONDETAILS
  transDetails Transfers TVHMaturityVal TVHTenure
  Unclrlist UserManualDetails userPreferenceRes
  VECHICLECLASS VEHICLEDETAILS VEHICLESTATUS
  WALLETBALANCE UserImage whatsnewdata

  CasaLoanStatementView.response
  DPSConsentRes.Languages DCMResponse.Response DepositInterestRate.InterestRate DeregisteredDevice.data
  DIZListPayment.BillDeskRes.Response DIZListPaymentWithFilter.BillDeskRes.Response
  DIZOneViewAPI.BillDeskRes.Response DIZOneViewAPI.BillDeskRes.Response.billerObj
  DIZRetreiveRechargePlans.BillDeskRes.Response
  DIZRetrieveBillerList.BillDeskRes.Response
  DIZRetrieveComplaints.BillDeskRaiseComplaintsRes.response.Response
  DIZRetrieveComplaintsByComplaintID.BillDeskRaiseComplaintsRes.response.Response
  DIZViewBillerAccount.BillDeskRes.Response DIZViewBillerAccount.BillDeskRes.Response.billerObj
  DownloadTDEreceipt.response
  Fastag_FetchDetails.response Fastag_VRNUpdate.response
  FastagUpdateVehicleNumberThreefactorAuth.threeFactorAuthRes.transferresponse.Finalresponse
  FastTagRes.Response
  GoldLoanCalculator.Response GrievanceStatusRes.response.data
  ICFinancialYearcall.response
  IrctcGetStationDetails.ReservationChoice IrctcMyBooking.BookingDetails
  LoyltyRewardzWrapper.Response
  MiniStatement.OMBRINMOBRES.Response ModuleNewBadgeInitRes.response
  OGL_BalanceEnquiry.Response OMBRINERESP.RESPONSEFROMESB.BRANCH_INFO.BRANCH
  OnUsWalletAPI_ManageBeneficiary.response OnUsWalletAPI_Register.response
  out_msg.Response.Response.ns2:RespListAccount.AccountList.Account
  out_msg.Response.Response.ns2:RespPay.Resp.Ref
  PostLoginWorkflowWrapper.appRes.Response PostLoginWorkflowWrapper.docType
  PreFasTagWrapper.response
  RaiseGrievanceInitRes.response.data
  SpecialDateRes.response.data SR_GetNomineeMasterDetails.appRes.Response
  TDSInitRes.response threeFactorAuthRes.transferresponse.FastTagRes.Response
  twoFactorAuthRes.transferresponse.FastTagRes.Response
  UPIAccountLink.out_msg.Response.Response UPIBlockedVPAList.out_msg.Response.Response
  UPICollectDetails.out_msg.Response.Response UPIFetchPayToContactList.Response
  UPIGetAccPvdList.out_msg.Response.Response UPIGetProfileInfo.out_msg.Response.Response
  UPIGetTicket.out_msg.Response.Response UPILanguageList.response
  UPITransactionHistory.out_msg.Response.Response UPIViewBeneficiary.out_msg.Response.Response
  URLMaintenance.Response
  ZerinRewards.OMBRINMOBRES.Response
`.match(/\S+/g),
);

/** Records that mean something even when they are empty: an OTP is on its way, or a biller is deleted. */
export const telling = new Set(['BillDeskRes', 'otpDetails', 'userRegnRes.error']);
