/*
 * Builds the app, then closes the bundlers even when the build failed.
 */
import { buildApp } from './build/app.ts';
import { closeBundlers } from './build/bundle.ts';

if (await buildApp()) console.log(`Built dist/ for ${process.env.MAVRO_SERVER || 'this desk'}`);
else process.exitCode = 1;
await closeBundlers();
