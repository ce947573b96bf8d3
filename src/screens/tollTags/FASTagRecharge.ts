export * from './recharge.ts';
export { showTagRecharge as FASTagRecharge_Shown } from './recharge.ts';
