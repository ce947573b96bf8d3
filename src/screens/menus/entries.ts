import './shared/menus';
