export * from './statement';
export { showStatement as PreFASTagStatementHistory_Shown } from './statement';
