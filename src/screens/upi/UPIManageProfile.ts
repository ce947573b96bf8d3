/*
 * Loads the UPI profile into the form and saves the form as a whole profile. One map ties profile
 * members to field ids, and it serves both directions. The bank's "NA" for a missing value becomes
 * an empty field on the way in, and most empty fields become "NA" again on the way out. The photo
 * has no variable of its own: it lives in the picture element, where loading and picking put it
 * and saving finds it.
 */
import { upi } from '../../appconfig/bank/upi.ts';
import { fetchProfile, saveProfile, type UpiProfile } from '../../bank/upiAccounts.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { fillKnown } from '../../kit/field/values.ts';
import { type FormField, readFields } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { pickPicture } from '../../shell/documents/pictures.ts';
import { changeUpi, upiList } from './shared/call.ts';

const fields = {
  NAME: ['UPI_PROF_NAME'],
  MOBILENO: ['UPI_PROF_PHNO'],
  GENDER: ['UPI_PROF_GEN'],
  EMAIL_ID: ['UPI_PROF_EMAIL'],
  ADDRESS: ['UPI_PROF_ADDRE'],
  CITY: ['UPI_PROF_CITY'],
  STATE: ['UPI_PROF_STATE'],
  AADHAR: ['UPI_PROF_AADHNO'],
} satisfies { [Member in keyof UpiProfile]?: FormField };

const none = 'NA';
const given = (text?: string) => (text === none ? '' : text);

export async function UPIManageProfile_Shown(): Promise<void> {
  const request = { GoogleID: upi.profileKey, MobileNumber: Qzr.custDetails.mobNo };
  // Saving replaces the whole profile, so one that hasn't arrived can't be saved.
  const [profile] = await fetchFor('profileFailed', () => upiList(fetchProfile, request));
  // The customer may have none yet.
  if (!profile) return;
  for (const [member, [id]] of Object.entries(fields))
    fillKnown(id, given(profile[member as keyof typeof fields]));
  // A photo given as "NA" becomes an empty string here, which showPhoto ignores, so the picture
  // stays as it was.
  showPhoto(given(profile.ImageByte));
}

const photo = () => document.getElementById('UPI_PROF_IMG') as HTMLImageElement;

function showPhoto(content = ''): void {
  if (content) photo().src = `data:image/jpeg;base64,${content}`;
}

async function imageSelect(from: 'camera' | 'gallery'): Promise<void> {
  const picture = await pickPicture(from, { width: 160, height: 200, quality: 50 });
  // Without a picked picture, the one already shown stays and is what a save would send.
  if (picture) showPhoto(picture.content);
}

async function onSubmitUpdateProfile(): Promise<void> {
  const typed = readFields(fields);
  if (!typed) return;
  // Uses || rather than ??, so an empty text becomes "NA" as well as an undefined one. This also
  // covers the photo: a src of "data:image/jpeg;base64,AB12" splits at the comma into "AB12", and
  // an empty src has no second part.
  const orNone = (text: string | undefined) => text || none;
  const request = {
    NAME: typed.NAME,
    MOBILE: typed.MOBILENO,
    GENDER: orNone(typed.GENDER),
    MAILID: orNone(typed.EMAIL_ID),
    ADDRESS: orNone(typed.ADDRESS),
    CITY: orNone(typed.CITY),
    STATE: orNone(typed.STATE),
    COUNTRY: 'INDIA',
    AADHAR: orNone(typed.AADHAR),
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
