import './charts/chart';
import './charts/gauge';
