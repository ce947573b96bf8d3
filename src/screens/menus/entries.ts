import './shared/sideMenu.ts';
