import type { Database } from 'sql.js';
import { address, deviceId } from './settings';

/**
 * Customers who are registered on a phone when it is first used: "?users=10234567:Asha" in the address. The
 * phone of a person at a desk starts with the bank's demo customer. The rows have the form of the app's first
 * version, which the app brings up to date by itself.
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
    database.run('INSERT INTO tb_user_details VALUES (?, ?, ?, ?)', [id, name, '', index === 0 ? 'Y' : 'N']);
  });
}
