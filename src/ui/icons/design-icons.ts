import { Directive } from '@angular/core';
import {
  Blend,
  CalendarDays,
  Droplet,
  Frame,
  ImageMinus,
  ImagePlus,
  LayoutDashboard,
  LayoutTemplate,
  PaintBucket,
  Palette,
  PanelLeft,
  Shapes,
  SquarePlus,
  Sticker,
  TextSelect,
  Wallpaper,
} from 'lucide';
import {
  ADD_CUSTOM_DESIGN,
  ADD_PAGE_AFTER,
  ADD_PAGE_BEFORE,
  ADD_PLACEHOLDER,
  ADD_TEXT,
  COLOR_WHEEL,
  REMOVE_PAGE,
} from './drawings';
import { lineIcon } from './line-icon';

@Directive({ selector: 'icon-add-background' })
export class IconAddBackground {
  readonly graphic = lineIcon(ImagePlus);
}

@Directive({ selector: 'icon-add-background-color' })
export class IconAddBackgroundColor {
  readonly graphic = lineIcon(PaintBucket);
}

@Directive({ selector: 'icon-add-custom-design' })
export class IconAddCustomDesign {
  readonly graphic = lineIcon(ADD_CUSTOM_DESIGN);
}

@Directive({ selector: 'icon-add-page-after' })
export class IconAddPageAfter {
  readonly graphic = lineIcon(ADD_PAGE_AFTER);
}

@Directive({ selector: 'icon-add-page-before' })
export class IconAddPageBefore {
  readonly graphic = lineIcon(ADD_PAGE_BEFORE);
}

@Directive({ selector: 'icon-add-placeholder' })
export class IconAddPlaceholder {
  readonly graphic = lineIcon(ADD_PLACEHOLDER);
}

@Directive({ selector: 'icon-add-text' })
export class IconAddText {
  readonly graphic = lineIcon(ADD_TEXT);
}

@Directive({ selector: 'icon-apply-border' })
export class IconApplyBorder {
  readonly graphic = lineIcon(Frame);
}

@Directive({ selector: 'icon-background' })
export class IconBackground {
  readonly graphic = lineIcon(Wallpaper);
}

@Directive({ selector: 'icon-calendarium' })
export class IconCalendarium {
  readonly graphic = lineIcon(CalendarDays);
}

@Directive({ selector: 'icon-clipart' })
export class IconClipart {
  readonly graphic = lineIcon(Sticker);
}

@Directive({ selector: 'icon-color' })
export class IconColor {
  readonly graphic = lineIcon(Droplet);
}

@Directive({ selector: 'icon-color-wheel' })
export class IconColorWheel {
  readonly graphic = lineIcon(COLOR_WHEEL);
}

@Directive({ selector: 'icon-custom-design' })
export class IconCustomDesign {
  readonly graphic = lineIcon(Shapes);
}

@Directive({ selector: 'icon-layout' })
export class IconLayout {
  readonly graphic = lineIcon(LayoutDashboard);
}

@Directive({ selector: 'icon-opacity' })
export class IconOpacity {
  readonly graphic = lineIcon(Blend);
}

@Directive({ selector: 'icon-painting-palette' })
export class IconPaintingPalette {
  readonly graphic = lineIcon(Palette);
}

@Directive({ selector: 'icon-plus-in-box' })
export class IconPlusInBox {
  readonly graphic = lineIcon(SquarePlus);
}

@Directive({ selector: 'icon-remove-background' })
export class IconRemoveBackground {
  readonly graphic = lineIcon(ImageMinus);
}

@Directive({ selector: 'icon-remove-page' })
export class IconRemovePage {
  readonly graphic = lineIcon(REMOVE_PAGE);
}

@Directive({ selector: 'icon-sidebar' })
export class IconSidebar {
  readonly graphic = lineIcon(PanelLeft);
}

@Directive({ selector: 'icon-template' })
export class IconTemplate {
  readonly graphic = lineIcon(LayoutTemplate);
}

@Directive({ selector: 'icon-text-placeholder' })
export class IconTextPlaceholder {
  readonly graphic = lineIcon(TextSelect);
}
