import './layout/contextMenu.ts';
import './layout/dragAndDrop.ts';
import './layout/dropdown.ts';
import './layout/structures.ts';
import './layout/swipeStages.ts';
import './layout/tableScroll.ts';
import './layout/tags.ts';
import './layout/tooltip.ts';
