export * from './statementRequest.ts';
export { showStatementRequest as load_PreFASTagViewStatement } from './statementRequest.ts';
