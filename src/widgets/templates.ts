import './templates/panels';
import './templates/templates';
