/** What this phone is. The address can change it: "?device=IOS&language=hi&sims=2". */
export const address = new URLSearchParams(location.search);

export const deviceType = address.get('device') === 'IOS' ? 'IOS' : 'ANDROID';

/** Each browser profile is a phone of its own. */
export const deviceId = localPhoneId();

function localPhoneId(): string {
  const key = 'standin.phone';
  const known = address.get('phone') ?? sessionStorage.getItem(key) ?? 'desk';
  sessionStorage.setItem(key, known);
  return known;
}

export const containerSettings: Record<string, string> = {
  LANGUAGE: address.get('language') ?? 'en',
  THEME: 'QZR',
  DATEFORMAT: 'DD-MON-YYYY',
  TIMEFORMAT: 'HH:mm:ss',
  DECIMALSEPARATOR: '.',
  NUMBERMASK: 'LAKH',
  FERNLIGHTSENDLOG: 'N',
  AUDITLOGREQUIRED: 'N',
};
