export * from './statement.ts';
export { callStatementDetails as FASTagStatementHistory_Shown } from './statement.ts';
