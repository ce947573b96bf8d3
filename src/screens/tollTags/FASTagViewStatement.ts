export * from './statementRequest';
export { showStatementRequest as FASTagViewStatement_Shown } from './statementRequest';
