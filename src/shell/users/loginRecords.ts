import { readRows, runSql } from '../../bridge/sql.ts';
import { isNull } from '../../runtime/values.ts';
import { isIOS } from '../device/device.ts';
import { userDatabase } from './userStore.ts';

/*
 * How the phone's first user logs in without a PIN, and how often that has failed. Each kind has a table
 * without a key: registrations add rows, the first one counts, and a change applies to all.
 */

interface Kind {
  table: string;
  /** "N" off, "Y" waits for the next login with the PIN, "R" in use. */
  state?: string;
  fails: string;
  /** Member of `Qzr.addUser` that holds the rows. */
  list: 'FPTList' | 'FaceIDList' | 'VoiceList';
}

const kinds = {
  fingerprint: { table: 'tb_user_FPTdetails', state: 'TouchID', fails: 'FPTFailCount', list: 'FPTList' },
  face: { table: 'tb_user_FaceIDdetails', state: 'FACEID', fails: 'FaceIDFailCount', list: 'FaceIDList' },
  voice: { table: 'tb_user_Voicedetails', fails: 'VoiceFailCount', list: 'VoiceList' },
} satisfies Record<string, Kind>;

/** State and failures, by the names of their columns. */
export type LoginRecord = Record<string, string | number>;
export type LoginKind = keyof typeof kinds;
export type Biometric = Exclude<LoginKind, 'voice'>;
export type LoginState = 'N' | 'Y' | 'R';

/** After this many failures in a row, customers need their PIN. */
export const mostFails = 3;

/** The kind that this phone has besides the voice. */
export function biometricKind(): Biometric {
  return isIOS() && biometricStatus === 'FACEID' ? 'face' : 'fingerprint';
}

export function loginState(kind: Biometric): LoginState {
  const { list, state } = kinds[kind];
  return (Qzr.addUser[list][0]?.[state] as LoginState) ?? 'N';
}

export function loginFails(kind: LoginKind): number {
  const { list, fails } = kinds[kind];
  return Number(Qzr.addUser[list][0]?.[fails]) || 0;
}

/** Counts one more failure for this run of the app; `setLoginFails` keeps the count on the phone. */
export function countLoginFail(kind: LoginKind): number {
  const { list, fails } = kinds[kind];
  const count = Math.min(loginFails(kind) + 1, mostFails);
  const [record] = Qzr.addUser[list];
  if (record) record[fails] = count;
  return count;
}

export async function createLoginTables(): Promise<void> {
  for (const { table, state, fails } of Object.values<Kind>(kinds)) {
    const columns = `${state ? `${state} VARCHAR (255), ` : ''}${fails} INT NOT NULL`;
    await runSql(userDatabase, `CREATE TABLE IF NOT EXISTS ${table} (${columns})`);
  }
}

/** Reads the records of a kind into the shared state. Returns whether there are any. */
export async function loadLoginRecords(kind: LoginKind): Promise<boolean> {
  const { table, state, fails, list }: Kind = kinds[kind];
  const rows = await readRows(userDatabase, { table });
  if (!rows?.length) return false;
  // Earlier versions have written rows from values that they didn't have.
  Qzr.addUser[list] = rows.map((row) => ({
    ...(state && { [state]: /^[YR]/.exec(row[state])?.[0] ?? 'N' }),
    [fails]: Number(row[fails]) || 0,
  }));
  return true;
}

/** Adds a record with these `values`. The rest starts switched off and without failures. */
export function addLoginRecord(kind: LoginKind, values: Record<string, unknown>): Promise<boolean> {
  const { table, state, fails }: Kind = kinds[kind];
  const held = (name: string, otherwise: string | number) =>
    (isNull(values[name]) ? otherwise : values[name]) as string | number;
  const row = [...(state ? [held(state, 'N')] : []), held(fails, 0)];
  return runSql(userDatabase, `INSERT INTO ${table} VALUES (${row.map(() => '?').join(', ')})`, row);
}

/** Returns whether the phone holds the new state, and this run of the app uses it. */
export async function setLoginState(kind: Biometric, state: LoginState): Promise<boolean> {
  const { table, state: column } = kinds[kind];
  if (!(await runSql(userDatabase, `UPDATE ${table} SET ${column} = ?`, [state]))) return false;
  if (await loadLoginRecords(kind)) return true;
  // An iPhone can learn to know faces while the app runs. Then there is no record for that yet.
  return (await addLoginRecord(kind, { [column]: state })) && loadLoginRecords(kind);
}

export function setLoginFails(kind: LoginKind, count: number): Promise<boolean> {
  return runSql(userDatabase, `UPDATE ${kinds[kind].table} SET ${kinds[kind].fails} = ?`, [count]);
}

/** A granted login forgives the failures before it. */
export async function forgiveLoginFails(kind: LoginKind): Promise<void> {
  const { fails, list } = kinds[kind];
  const [record] = Qzr.addUser[list];
  if ((await setLoginFails(kind, 0)) && record) record[fails] = 0;
}
