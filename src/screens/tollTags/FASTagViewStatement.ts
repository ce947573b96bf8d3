export * from './statementRequest.ts';
export { showStatementRequest as load_FASTagViewStatement } from './statementRequest.ts';
