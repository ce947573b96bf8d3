export * from './statementRequest';
export { showStatementRequest as PreFASTagViewStatement_Shown } from './statementRequest';
