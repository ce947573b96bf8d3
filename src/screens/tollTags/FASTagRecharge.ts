export * from './recharge.ts';
export { showTagRecharge as load_FASTagRecharge } from './recharge.ts';
