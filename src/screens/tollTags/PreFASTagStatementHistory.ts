export * from './statement.ts';
export { callStatementDetails as load_PreFASTagStatementHistory } from './statement.ts';
