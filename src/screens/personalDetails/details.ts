import { maskIdentity } from '../../shell/formats/masks.ts';
import type { IconName } from '../../theme/icons.ts';

export interface Detail {
  label: string;
  icon: IconName;
  shows(): string | undefined;
  /** The bank's name for the request in the checks before it. */
  service: string;
  /** Start of the names of the analytics events. */
  event: string;
  /** The screen that changes it, unless it has a flow of its own. */
  screen?: ScreenId;
}

/** The details that customers can have changed, by the IDs of their rows. */
export const details = {
  Name: {
    label: 'Name',
    icon: 'customer',
    shows: () => Qzr.custDetails.custName,
    service: 'NAME_UPDATE',
    event: 'update_name',
    screen: 'UpdatePersonalDetails_Name',
  },
  DOB: {
    label: 'Date of birth',
    icon: 'calendar',
    shows: () => Qzr.custDetails.DateofBirth,
    service: 'DOB_UPDATE',
    event: 'update_dob',
    screen: 'UpdatePersonalDetails_DOB',
  },
  MobileNumber: {
    label: 'Mobile number',
    icon: 'device',
    shows: () => Qzr.custDemographics.CUST_MOB_PHONE,
    service: 'MOB_NUM_UPDATE',
    event: 'update_mob_no',
    screen: 'UpdatePersonalDetails_MobileNumber',
  },
  Email: {
    label: 'E-mail',
    icon: 'email',
    shows: () => Qzr.custDemographics.CUST_EMAIL,
    service: 'EMAIL_UPDATE',
    event: 'update_email',
  },
  ComAddress: {
    label: 'Communication address',
    icon: 'address',
    shows: () => Qzr.custDemographics.CUST_TEMPORARYADDRESS,
    service: 'COMM_ADDR_UPDATE',
    event: 'update_caddr',
  },
  PerAddress: {
    label: 'Permanent address',
    icon: 'home',
    shows: () => Qzr.custDemographics.CUST_PERMANENTADDRESS,
    service: 'PERM_ADDR_UPDATE',
    event: 'update_paddr',
  },
  Pan: {
    label: 'PAN',
    icon: 'identity',
    shows: () => Qzr.custDemographics.CUST_IT_NUM,
    service: 'PAN_UPDATE',
    event: 'update_pan',
    screen: 'UpdatePersonalDetails_Pan',
  },
  Aadhaar: {
    label: 'Aadhaar number',
    icon: 'fingerprint',
    shows: () => maskIdentity(Qzr.custDetails.aadhaarNumber),
    service: 'AADHAAR_UPDATE',
    event: 'update_aadhaar',
    screen: 'UpdatePersonalDetails_Aadhaar',
  },
} satisfies Record<string, Detail>;

export type DetailId = keyof typeof details;
export const detailList = Object.entries(details) as [DetailId, Detail][];

export const rowIdOf = (id: DetailId): string => `${id}_button`;
export const valueIdOf = (id: DetailId): string => `${id}_value`;
