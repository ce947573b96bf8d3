import './shared/claims.ts';
import './shared/grievances.ts';
