import { Directive } from '@angular/core';
import {
  Calendar,
  Check,
  CircleMinus,
  CirclePlus,
  EllipsisVertical,
  Image,
  Info,
  Menu,
  MessageSquareWarning,
  Minus,
  Pencil,
  Plus,
  Settings,
  ShoppingBasket,
  X,
} from 'lucide';
import { lineIcon } from './line-icon';

@Directive({ selector: 'icon-add-circle' })
export class IconAddCircle {
  readonly graphic = lineIcon(CirclePlus);
}

@Directive({ selector: 'icon-basket' })
export class IconBasket {
  readonly graphic = lineIcon(ShoppingBasket);
}

@Directive({ selector: 'icon-calendar' })
export class IconCalendar {
  readonly graphic = lineIcon(Calendar);
}

@Directive({ selector: 'icon-cancel' })
export class IconCancel {
  readonly graphic = lineIcon(X);
}

@Directive({ selector: 'icon-checkmark' })
export class IconCheckmark {
  readonly graphic = lineIcon(Check);
}

@Directive({ selector: 'icon-edit' })
export class IconEdit {
  readonly graphic = lineIcon(Pencil);
}

@Directive({ selector: 'icon-hamburger-menu' })
export class IconHamburgerMenu {
  readonly graphic = lineIcon(Menu);
}

@Directive({ selector: 'icon-info' })
export class IconInfo {
  readonly graphic = lineIcon(Info);
}

@Directive({ selector: 'icon-minus' })
export class IconMinus {
  readonly graphic = lineIcon(Minus);
}

@Directive({ selector: 'icon-more-vertical' })
export class IconMoreVertical {
  readonly graphic = lineIcon(EllipsisVertical);
}

@Directive({ selector: 'icon-picture' })
export class IconPicture {
  readonly graphic = lineIcon(Image);
}

@Directive({ selector: 'icon-plus' })
export class IconPlus {
  readonly graphic = lineIcon(Plus);
}

@Directive({ selector: 'icon-setting' })
export class IconSetting {
  readonly graphic = lineIcon(Settings);
}

@Directive({ selector: 'icon-subtract-circle' })
export class IconSubtractCircle {
  readonly graphic = lineIcon(CircleMinus);
}

@Directive({ selector: 'icon-warning-bubble' })
export class IconWarningBubble {
  readonly graphic = lineIcon(MessageSquareWarning);
}
