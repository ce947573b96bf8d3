export * from './statement.ts';
export { showStatement as PreFASTagStatementHistory_Shown } from './statement.ts';
