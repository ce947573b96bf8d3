export * from './statement.ts';
export { showStatement as FASTagStatementHistory_Shown } from './statement.ts';
