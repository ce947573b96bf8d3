import './workflow/requests';
import './workflow/stages';
