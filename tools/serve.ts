import { openDesk } from '../standin/bank/server';
import { buildApp } from './build';

await buildApp();
const { address } = await openDesk(Number(process.env.PORT ?? 8080));
console.log(`Mavro is at ${address}`);
