export * from './home.ts';
export { showTagHome as FASTagHome_Shown } from './home.ts';
