import type { Database } from 'sql.js';
import { deviceId } from './settings.ts';

/** As the container writes the time of a notification. */
export function noteTime(hoursAgo = 0): string {
  const shift = hoursAgo * 60 + new Date().getTimezoneOffset();
  return new Date(Date.now() - shift * 60_000).toISOString().slice(0, 19).replace('T', ' ');
}

/** What the bank has written, the name of the service that it leads to, and how many hours ago. */
const news: [text: string, service: string, hoursAgo: number][] = [
  ['New interest rates for deposits: up to 7% p.a.', 'Interest Rates', 50],
  ['The FASTag of KA05HB7719 holds ₹ 120. Recharge it before your next journey.', 'FasTag', 5],
];

/** The phone of a person at a desk has been in use for a while. */
export function keepNews(database: Database): void {
  if (deviceId !== 'desk') return;
  news.forEach(([text, service, hoursAgo], index) => {
    const params = JSON.stringify({ redirectFunction: btoa(service), isPostLogin: 'Y' });
    database.run('INSERT INTO tb_notifications VALUES (?, ?, ?, ?, ?)', [
      String(index + 1),
      params,
      text,
      noteTime(hoursAgo),
      'N',
    ]);
  });
}
