export * from './recharge.ts';
export { showTagRecharge as PreFASTagRecharge_Shown } from './recharge.ts';
