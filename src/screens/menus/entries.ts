import './shared/menus.ts';
