export * from './statement';
export { showStatement as FASTagStatementHistory_Shown } from './statement';
