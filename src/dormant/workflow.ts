import './workflow/requests.ts';
import './workflow/stages.ts';
