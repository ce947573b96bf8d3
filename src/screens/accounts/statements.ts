/*
 * Gets the transactions of an account for a period, or has the bank mail them. Both take a
 * `StatementOrder`, whose days must already be written as text by `bankDay`. Loading returns
 * entries to the caller, while mailing ends with a message to the customer.
 */
import {
  fetchStatement as askForStatement,
  type Direction,
  mailStatement,
  type StatementEntry,
} from '../../bank/statements.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope } from '../../shell/requests/envelope.ts';
import { fetchRecords } from '../../shell/requests/fetchRecords.ts';
import type { StatementOrder } from './shared/screens.ts';

/**
 * Two digits for the day, a short month name and four digits for the year, the form that
 * `StatementOrder` asks for.
 */
export const bankDay = (date: Date): string => writeDate(date, 'dd-MMM-yyyy');

/**
 * Returns the transactions of an account, the latest first, or undefined after telling the customer why they can't be
 * fetched.
 */
export async function loadStatement(
  { accNo, fromDate, toDate }: StatementOrder,
  direction: Direction,
  afterFailure?: () => void,
): Promise<StatementEntry[] | undefined> {
  const request = {
    appId: 'QZRLogin' as const,
    custId: Qzr.custDetails.userId,
    appVersion: fernlight.plugin.getAppversion(),
    accountNumber: accNo,
    fromDate,
    toDate,
    TxnType: direction,
  };
  // `afterFailure` lets the calling page show its own failure state.
  const reply = await fetchRecords(askForStatement, request, { afterFailure });
  if (!reply) return undefined;
  // A reply without transactions gives an empty list, so callers can tell "none" from "failed",
  // which is undefined.
  const { AccountStatement: entries = [] } = reply.response || {};
  return entries;
}

/**
 * The request spells `fromDate` and `ToDate` differently. These are the names sent to the bank, so
 * they must not be evened out.
 */
export const mailRequest = ({ accNo, fromDate, toDate }: StatementOrder) =>
  callEnvelope('0003', { Option: 'EmailAcctstmt' as const, selAcct: accNo, fromDate, ToDate: toDate });

/** Asks the bank to send a statement to the customer's own e-mail address. */
export async function emailStatement(order: StatementOrder): Promise<void> {
  // The confirmation below must not appear unless the bank has replied.
  if (!(await callBank(mailStatement, mailRequest(order)))) return;
  // The space at the end separates the text from the address that is added to it.
  const text =
    'Email Statement request has been submitted successfully. Statement will be sent to your registered email id ';
  await tell('PLQ-INFORMATION', text + Qzr.custDetails.eMail, { title: 'Email Statement' });
}
