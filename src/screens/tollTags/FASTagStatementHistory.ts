export * from './statement.ts';
export { callStatementDetails as load_FASTagStatementHistory } from './statement.ts';
