import { upi } from '../../appconfig/bank/upi.ts';
import { fetchProfile, saveProfile, type UpiProfile } from '../../bank/upiAccounts.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { fillKnown } from '../../kit/field/values.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { pickPicture } from '../../shell/documents/pictures.ts';
import { changeUpi, upiList } from './shared/call.ts';

const fields: Record<string, keyof UpiProfile> = {
  UPI_PROF_NAME: 'NAME',
  UPI_PROF_PHNO: 'MOBILENO',
  UPI_PROF_GEN: 'GENDER',
  UPI_PROF_EMAIL: 'EMAIL_ID',
  UPI_PROF_ADDRE: 'ADDRESS',
  UPI_PROF_AADHNO: 'AADHAR',
  UPI_PROF_STATE: 'STATE',
  UPI_PROF_CITY: 'CITY',
};

const none = 'NA';
const given = (text?: string) => (text === none ? '' : text);

export async function UPIManageProfile_Shown(): Promise<void> {
  const request = { GoogleID: upi.profileKey, MobileNumber: Qzr.custDetails.mobNo };
  // Saving replaces the whole profile, so one that hasn't arrived can't be saved.
  const [profile] = await fetchFor('profileFailed', () => upiList(fetchProfile, request));
  // The customer may have none yet.
  if (!profile) return;
  for (const [id, member] of Object.entries(fields)) fillKnown(id, given(profile[member]));
  showPhoto(given(profile.ImageByte));
}

const photo = () => document.getElementById('UPI_PROF_IMG') as HTMLImageElement;

function showPhoto(content = ''): void {
  if (content) photo().src = `data:image/jpeg;base64,${content}`;
}

async function imageSelect(from: 'camera' | 'gallery'): Promise<void> {
  const picture = await pickPicture(from, { width: 160, height: 200, quality: 50 });
  if (picture) showPhoto(picture.content);
}

async function onSubmitUpdateProfile(): Promise<void> {
  // The fields have no rules except their length.
  const typed = readFields({
    name: ['UPI_PROF_NAME'],
    mobile: ['UPI_PROF_PHNO'],
    gender: ['UPI_PROF_GEN'],
    email: ['UPI_PROF_EMAIL'],
    address: ['UPI_PROF_ADDRE'],
    city: ['UPI_PROF_CITY'],
    state: ['UPI_PROF_STATE'],
    aadhaar: ['UPI_PROF_AADHNO'],
  });
  if (!typed) return;
  const orNone = (text: string | undefined) => text || none;
  const request = {
    NAME: typed.name,
    MOBILE: typed.mobile,
    GENDER: orNone(typed.gender),
    MAILID: orNone(typed.email),
    ADDRESS: orNone(typed.address),
    CITY: orNone(typed.city),
    STATE: orNone(typed.state),
    COUNTRY: 'INDIA',
    AADHAR: orNone(typed.aadhaar),
    PROFILEPHOTO: orNone(photo().src.split(',')[1]),
    FileName: 'Jpeg',
  };
  await changeUpi(saveProfile, request, {
    seenIn: ['your UPI profile', 'UPIManageProfile'],
    done: 'Your UPI profile is saved.',
  });
}

export const upiProfile = { imageSelect, onSubmitUpdateProfile };
export const backPressed = wayBack({ screen: 'UPI_Menu' });
