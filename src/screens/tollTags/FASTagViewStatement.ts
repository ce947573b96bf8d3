export * from './statementRequest.ts';
export { showStatementRequest as FASTagViewStatement_Shown } from './statementRequest.ts';
