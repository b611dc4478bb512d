import { Directive } from '@angular/core';
import { ArrowDownAZ, ArrowDownZA, CopyCheck, Grid2x2, Grid3x3, ListFilter } from 'lucide';
import { GRID_SMALL, ONE_COLUMN, TWO_COLUMNS } from './drawings';
import { lineIcon } from './line-icon';

@Directive({ selector: 'icon-filter-content' })
export class IconFilterContent {
  readonly graphic = lineIcon(ListFilter);
}

@Directive({ selector: 'icon-grid' })
export class IconGrid {
  readonly graphic = lineIcon(Grid2x2);
}

@Directive({ selector: 'icon-grid-big' })
export class IconGridBig {
  readonly graphic = lineIcon(Grid2x2);
}

@Directive({ selector: 'icon-grid-middle' })
export class IconGridMiddle {
  readonly graphic = lineIcon(Grid3x3);
}

@Directive({ selector: 'icon-grid-small' })
export class IconGridSmall {
  readonly graphic = lineIcon(GRID_SMALL);
}

@Directive({ selector: 'icon-select-all' })
export class IconSelectAll {
  readonly graphic = lineIcon(CopyCheck);
}

@Directive({ selector: 'icon-string-sort-ascending' })
export class IconStringSortAscending {
  readonly graphic = lineIcon(ArrowDownAZ);
}

@Directive({ selector: 'icon-string-sort-descending' })
export class IconStringSortDescending {
  readonly graphic = lineIcon(ArrowDownZA);
}

@Directive({ selector: 'icon-view-one-column' })
export class IconViewOneColumn {
  readonly graphic = lineIcon(ONE_COLUMN);
}

@Directive({ selector: 'icon-view-two-column' })
export class IconViewTwoColumn {
  readonly graphic = lineIcon(TWO_COLUMNS);
}
