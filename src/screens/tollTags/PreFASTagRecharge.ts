export * from './recharge.ts';
export { showTagRecharge as load_PreFASTagRecharge } from './recharge.ts';
