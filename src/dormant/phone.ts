import './phone/elements.ts';
import './phone/keptMessages.ts';
import './phone/settings.ts';
import './phone/transfers.ts';
import './phone/upkeep.ts';
