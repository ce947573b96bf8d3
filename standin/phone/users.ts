import type { Database } from 'sql.js';
import { address, deviceId } from './settings.ts';

/**
 * Customers who are registered on a phone when it is first used: "?users=10234567:Asha" in the address. The phone of a
 * person at a desk starts with the bank's demo customer. The first user's row has the form of the app's first version,
 * the others' that of its second: the app updates both.
 */
const users = (address.get('users') ?? (deviceId === 'desk' ? '10234567:Asha' : ''))
  .split(',')
  .filter(Boolean)
  .map((user) => user.split(':'));

export function registerUsers(database: Database): void {
  if (users.length === 0) return;
  database.run(
    'CREATE TABLE tb_user_details (custId VARCHAR (255) PRIMARY KEY, nickName VARCHAR (255), usrImg VARCHAR (255), customerType VARCHAR (255))',
  );
  users.forEach(([id, name], index) => {
    const row = index === 0 ? [id, name, '', 'Y'] : [btoa(id), `${name}~Y~N`, '', 'N'];
    database.run('INSERT INTO tb_user_details VALUES (?, ?, ?, ?)', row);
  });
}

/** Their phone is bound to UPI, too, unless the address says "&upi=new". */
export function bindToUpi(database: Database): void {
  if (users.length === 0 || address.get('upi') === 'new') return;
  database.run(
    'CREATE TABLE tb_mb_user_smsdtl (custid VARCHAR (255) PRIMARY KEY, smssenttime VARCHAR (255), commonlibaction VARCHAR (255))',
  );
}
