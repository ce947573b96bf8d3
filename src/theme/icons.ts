/** The app's icons by what they mean here, with their names in the icon set. The start page carries them. */
export const icons = {
  back: 'arrow-left',
  home: 'house',
  menu: 'menu',
  close: 'x',
  next: 'chevron-right',
  down: 'chevron-down',
  search: 'search',
  check: 'check',
  warning: 'triangle-alert',
  error: 'circle-alert',
  info: 'info',
};

export type IconName = keyof typeof icons;
