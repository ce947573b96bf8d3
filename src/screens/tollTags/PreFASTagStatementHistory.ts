export * from './statement.ts';
export { callStatementDetails as PreFASTagStatementHistory_Shown } from './statement.ts';
