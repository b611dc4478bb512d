import { Directive } from '@angular/core';
import {
  ArrowDownToLine,
  ArrowLeft,
  ChevronDown,
  ChevronLeft,
  ChevronRight,
  ChevronsLeft,
  ChevronsRight,
  CircleArrowDown,
  CircleArrowLeft,
  CircleArrowRight,
  CircleArrowUp,
} from 'lucide';
import { lineIcon } from './line-icon';

@Directive({ selector: 'icon-anchor-left' })
export class IconAnchorLeft {
  readonly graphic = lineIcon(ChevronLeft);
}

@Directive({ selector: 'icon-anchor-left-double' })
export class IconAnchorLeftDouble {
  readonly graphic = lineIcon(ChevronsLeft);
}

@Directive({ selector: 'icon-anchor-right' })
export class IconAnchorRight {
  readonly graphic = lineIcon(ChevronRight);
}

@Directive({ selector: 'icon-anchor-right-double' })
export class IconAnchorRightDouble {
  readonly graphic = lineIcon(ChevronsRight);
}

@Directive({ selector: 'icon-arrow-circle-down' })
export class IconArrowCircleDown {
  readonly graphic = lineIcon(CircleArrowDown);
}

@Directive({ selector: 'icon-arrow-circle-left' })
export class IconArrowCircleLeft {
  readonly graphic = lineIcon(CircleArrowLeft);
}

@Directive({ selector: 'icon-arrow-circle-right' })
export class IconArrowCircleRight {
  readonly graphic = lineIcon(CircleArrowRight);
}

@Directive({ selector: 'icon-arrow-circle-up' })
export class IconArrowCircleUp {
  readonly graphic = lineIcon(CircleArrowUp);
}

@Directive({ selector: 'icon-arrow-down' })
export class IconArrowDown {
  readonly graphic = lineIcon(ChevronDown);
}

@Directive({ selector: 'icon-arrow-left' })
export class IconArrowLeft {
  readonly graphic = lineIcon(ChevronLeft);
}

@Directive({ selector: 'icon-arrow-right' })
export class IconArrowRight {
  readonly graphic = lineIcon(ChevronRight);
}

@Directive({ selector: 'icon-arrow-to-bottom' })
export class IconArrowToBottom {
  readonly graphic = lineIcon(ArrowDownToLine);
}

@Directive({ selector: 'icon-back' })
export class IconBack {
  readonly graphic = lineIcon(ArrowLeft);
}

@Directive({ selector: 'icon-carousel-arrow-left' })
export class IconCarouselArrowLeft {
  readonly graphic = lineIcon(ChevronLeft);
}

@Directive({ selector: 'icon-carousel-arrow-right' })
export class IconCarouselArrowRight {
  readonly graphic = lineIcon(ChevronRight);
}
