import type { UserId } from '../../bank/ids.ts';
import { deleteRows, readRows, runSql } from '../../bridge/sql.ts';
import { fromBase64 } from '../../runtime/base64.ts';
import { guarded } from '../../runtime/hooks.ts';
import { update } from '../../runtime/update.ts';
import { fromUtf8 } from '../credentials/cipher.ts';
import { decryptFromPhone, encryptForPhone } from '../credentials/protection.ts';

/** A customer who is registered on this phone. */
export interface PhoneUser {
  custId: UserId;
  nickName: string;
  /** The picture as an image source; may be empty. */
  usrImg: string;
  /** "Y" for the phone's first user, "N" for the others. Some rows have a blank after it. */
  customerType: string;
  /** "Y" if a login must show that the registered SIM is in the phone. */
  isSubscription: string;
}

/** A user as the table keeps them: the ID protected, the SIM flag after the name. */
interface KeptUser extends Omit<PhoneUser, 'isSubscription' | 'nickName'> {
  nickName: string | null;
}

export const userDatabase = 'QZRDB';
const table = 'tb_user_details';

export function createUserTable(): Promise<boolean> {
  const columns =
    'custId VARCHAR (255) PRIMARY KEY, nickName VARCHAR (255), usrImg VARCHAR (255), customerType VARCHAR (255)';
  return runSql(userDatabase, `CREATE TABLE IF NOT EXISTS ${table} (${columns})`);
}

/**
 * The phone's first user comes first. Users whose ID can't be read are left out: they can't log in, but they can
 * register again. Undefined if the store can't be read.
 */
export async function readUsers(): Promise<PhoneUser[] | undefined> {
  const rows = await readRows<KeptUser>(userDatabase, { table });
  return rows
    ?.map((row) => ({ ...row, custId: decryptFromPhone(row.custId), ...readName(row.nickName) }))
    .filter(({ custId }) => custId !== '')
    .sort((one, other) => Number(isPrimary(other)) - Number(isPrimary(one)));
}

/** Whether a login of the user must show their SIM. Undefined if the phone doesn't know them. */
export async function needsSim(customerId: UserId): Promise<boolean | undefined> {
  const user = await readKeptUser(customerId);
  return user && readName(user.nickName).isSubscription === 'Y';
}

/** Adds or updates a user. Returns whether they are stored. */
export async function storeUser({
  custId,
  nickName,
}: Pick<PhoneUser, 'custId' | 'nickName'>): Promise<boolean> {
  const users = (await readUsers()) ?? [];
  const known = users.find((user) => user.custId === custId);
  return runSql(userDatabase, `INSERT OR REPLACE INTO ${table} VALUES (?, ?, ?, ?)`, [
    encryptForPhone(custId),
    writeName(nickName, Qzr.regn.isWithoutSim ? 'N' : 'Y'),
    known?.usrImg ?? '',
    // The first user stays the first after registering again. The blank is how registrations have always written it.
    known === users[0] ? 'Y ' : 'N ',
  ]);
}

export async function renameUser(customerId: UserId, nickName: string): Promise<boolean> {
  const flag = (await needsSim(customerId)) ? 'Y' : 'N';
  return show(customerId, { nickName }, { nickName: writeName(nickName, flag) });
}

export function changePicture(customerId: UserId, usrImg: string): Promise<boolean> {
  return show(customerId, { usrImg });
}

/** Keeps a user's new name or picture. The login screen shows it at once, not only after a new start. */
async function show(
  customerId: UserId,
  shown: Partial<PhoneUser>,
  kept: Partial<KeptUser> = shown,
): Promise<boolean> {
  const isKept = await change(encryptForPhone(customerId), kept);
  const user = Qzr.addUser.UserList.find(({ custId }) => custId === customerId);
  if (isKept && user) update(user, shown);
  return isKept;
}

export function makePrimary(customerId: UserId): Promise<boolean> {
  return change(encryptForPhone(customerId), { customerType: 'Y' });
}

export function removeUser(customerId: UserId): Promise<boolean> {
  return deleteRows(userDatabase, { table, where: 'custId = ?', values: [encryptForPhone(customerId)] });
}

/** Protects the IDs that earlier versions of the app have kept as they are, or as Base64. */
export async function protectOldUsers(): Promise<void> {
  const rows = (await readRows<KeptUser>(userDatabase, { table })) ?? [];
  for (const { custId, nickName } of rows) {
    // Without a name, nothing says how the ID is kept.
    const [name, form, flag] = nickName?.split('~') ?? ['', ''];
    if (form !== undefined && form !== 'Y') continue;
    const customerId = form === 'Y' ? guarded('stored user', () => fromUtf8(fromBase64(custId))) : custId;
    if (!customerId) continue;
    await change(custId, { custId: encryptForPhone(customerId), nickName: writeName(name, flag) });
  }
}

async function readKeptUser(customerId: UserId): Promise<KeptUser | undefined> {
  const rows = await readRows<KeptUser>(userDatabase, {
    table,
    columns: ['nickName'],
    where: 'custId = ?',
    values: [encryptForPhone(customerId)],
  });
  return rows?.[0];
}

function change(keptId: string, columns: Partial<KeptUser>): Promise<boolean> {
  const names = Object.keys(columns).map((column) => `${column} = ?`);
  const statement = `UPDATE ${table} SET ${names.join(', ')} WHERE custId = ?`;
  return runSql(userDatabase, statement, [...Object.values(columns), keptId]);
}

function readName(kept: string | null): Pick<PhoneUser, 'nickName' | 'isSubscription'> {
  const [nickName, , isSubscription] = (kept ?? '').split('~');
  return { nickName, isSubscription: isSubscription || 'N' };
}

function writeName(nickName: string, flag?: string): string {
  return `${nickName.replaceAll('~', '')}~ENC~${flag || 'N'}`;
}

export function isPrimary({ customerType }: Pick<PhoneUser, 'customerType'>): boolean {
  return (customerType ?? '').trim() === 'Y';
}
