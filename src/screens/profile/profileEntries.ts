import type { Launcher } from '../../kit/menu/launcher.ts';
import type { IconName } from '../../theme/icons.ts';

interface Entry extends Launcher {
  label: string;
  icon: IconName;
  detail?: string;
}

/** The profile's links by heading. */
export const entries: Record<string, Entry[]> = {
  'PINs and devices': [
    { label: 'Change login PIN', icon: 'lock', event: 'change_login_pin', screen: 'ChangePassword' },
    { label: 'Change MPIN', icon: 'pin', event: 'change_mpin', screen: 'ChangePIN' },
    {
      label: 'Manage registered devices',
      icon: 'device',
      event: 'registered_devices_manage',
      screen: 'ManageRegisteredDevices',
    },
  ],
  'Account and branch': [
    {
      label: 'Account details',
      icon: 'share',
      detail: 'Share them with someone who wants to pay you',
      event: 'account_details',
      screen: 'AccountDetailsSharing',
    },
    {
      label: 'Home branch details',
      icon: 'account',
      event: 'home_branch_details',
      screen: 'HomeBranchDetails',
    },
    {
      label: 'Personalize',
      icon: 'customer',
      detail: 'Your picture and nickname',
      screen: 'NewPersonalize',
    },
  ],
  'Know your customer (KYC)': [
    {
      label: 'Update Re-KYC',
      icon: 'kyc',
      detail: 'Confirm or change your details',
      event: 'update_rekyc',
      run: 'ChangeDisplayName.OnclickOfUpdateRekyc',
    },
    {
      label: 'Digital Re-KYC',
      icon: 'identity',
      detail: 'With your Aadhaar number',
      event: 'digital_rekyc',
      run: 'ChangeDisplayName.OnclickOfDigitalRekyc',
    },
  ],
};
