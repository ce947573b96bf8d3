import './charts/chart.ts';
import './charts/gauge.ts';
