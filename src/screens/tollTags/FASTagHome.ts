export * from './home.ts';
export { showTagHome as load_FASTagHome } from './home.ts';
