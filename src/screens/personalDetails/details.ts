import type { IconName } from '../../theme/icons.ts';
import type { PersonalRecord } from './shared/record.ts';

export interface Detail {
  label: string;
  icon: IconName;
  shows: keyof PersonalRecord;
  /** The bank's name for the request in the checks before it. */
  service: string;
  /** Start of the names of the analytics events. */
  event: string;
  /** The screen that changes it, unless it has a flow of its own. */
  screen?: string;
}

/** The details that customers can have changed, by the IDs of their rows. */
export const details = {
  Name: {
    label: 'Name',
    icon: 'customer',
    shows: 'Name',
    service: 'NAME_UPDATE',
    event: 'update_name',
    screen: 'UpdatePersonalDetails_Name',
  },
  DOB: {
    label: 'Date of birth',
    icon: 'calendar',
    shows: 'DOB',
    service: 'DOB_UPDATE',
    event: 'update_dob',
    screen: 'UpdatePersonalDetails_DOB',
  },
  MobileNumber: {
    label: 'Mobile number',
    icon: 'device',
    shows: 'mobNum',
    service: 'MOB_NUM_UPDATE',
    event: 'update_mob_no',
    screen: 'UpdatePersonalDetails_MobileNumber',
  },
  Email: {
    label: 'E-mail',
    icon: 'email',
    shows: 'emailId',
    service: 'EMAIL_UPDATE',
    event: 'update_email',
  },
  ComAddress: {
    label: 'Communication address',
    icon: 'address',
    shows: 'comAdd',
    service: 'COMM_ADDR_UPDATE',
    event: 'update_caddr',
  },
  PerAddress: {
    label: 'Permanent address',
    icon: 'home',
    shows: 'perAdd',
    service: 'PERM_ADDR_UPDATE',
    event: 'update_paddr',
  },
  Pan: {
    label: 'PAN',
    icon: 'identity',
    shows: 'maskedPan',
    service: 'PAN_UPDATE',
    event: 'update_pan',
    screen: 'UpdatePersonalDetails_Pan',
  },
  Aadhaar: {
    label: 'Aadhaar number',
    icon: 'fingerprint',
    shows: 'maskedAadhaar',
    service: 'AADHAAR_UPDATE',
    event: 'update_aadhaar',
    screen: 'UpdatePersonalDetails_Aadhaar',
  },
} satisfies Record<string, Detail>;

export type DetailId = keyof typeof details;
export const detailList = Object.entries(details) as [DetailId, Detail][];

export const rowIdOf = (id: DetailId): string => `${id}_button`;
export const valueIdOf = (id: DetailId): string => `${id}_value`;
