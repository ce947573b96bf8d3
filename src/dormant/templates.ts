import './templates/panels.ts';
import './templates/templates.ts';
