export * from './statementRequest.ts';
export { showStatementRequest as PreFASTagViewStatement_Shown } from './statementRequest.ts';
