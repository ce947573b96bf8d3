import { zoneMark } from '../../runtime/formats/bankNow.ts';
import { months } from '../../runtime/formats/dates.ts';

/** "2024-03-05 14:07:09" reads "5 Mar 24, 2:07 PM"; "NA" when there was no login before. */
export function lastLoginText(lastLogin: string | undefined): string {
  if (!lastLogin) return 'NA';
  const [year, month, day, hour, minute] = lastLogin.split(/\D+/).map(Number);
  if (minute === undefined) return '';
  const date = `${day} ${months[month - 1]} ${String(year).slice(-2)}`;
  return `${date}, ${hour % 12 || 12}:${String(minute).padStart(2, '0')} ${hour < 12 ? 'AM' : 'PM'}${zoneMark()}`;
}
