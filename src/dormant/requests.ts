import { fernlight } from '../runtime/namespace.ts';
import './requests/callServer.ts';
import './requests/iso/convert.ts';
import './requests/offline/queue.ts';
import './requests/rules.ts';
import './requests/services.ts';
import './requests/steps.ts';

fernlight.data.loadInterfaces();
