import { DOCUMENT, inject, provideEnvironmentInitializer } from '@angular/core';
import type { EnvironmentProviders } from '@angular/core';
import {
  ArrowLeft,
  BookImage,
  BookMarked,
  Calendar,
  Check,
  ChevronRight,
  CircleQuestionMark,
  Copy,
  Crop,
  EllipsisVertical,
  Folder,
  FolderPen,
  Heart,
  House,
  Info,
  LayoutPanelLeft,
  LogOut,
  Menu,
  Palette,
  Pencil,
  Plus,
  Proportions,
  Redo2,
  RotateCcwSquare,
  RotateCwSquare,
  Settings,
  ShoppingCart,
  Square,
  SquareCheck,
  Trash2,
  TriangleAlert,
  TrianglesCenterlineDashedHorizontal,
  TrianglesCenterlineDashedVertical,
  Undo2,
  User,
  X,
} from 'lucide';
import type { IconNode } from 'lucide';
import { CHECKED_BOX, thin } from './drawings';
import { iconAddress } from './line-icon';

/** Icons that callers choose by class name, `designer-icon-` before the name. */
const glyphs: Readonly<Record<string, IconNode>> = {
  'arrow-right': ChevronRight,
  calendar: Calendar,
  cancel: X,
  cart: ShoppingCart,
  'change-format': Proportions,
  'chapter-thin': BookMarked,
  'checkbox-checked': CHECKED_BOX,
  'checkbox-checked-thin': thin(SquareCheck),
  'checkbox-unchecked': Square,
  'checkbox-unchecked-thin': thin(Square),
  checkmark: Check,
  cover: BookImage,
  crop: Crop,
  'flip-horizontally': TrianglesCenterlineDashedVertical,
  'flip-vertically': TrianglesCenterlineDashedHorizontal,
  folder: Folder,
  'folder-duplicate': Copy,
  'folder-edit': FolderPen,
  heart: Heart,
  help: CircleQuestionMark,
  house: House,
  info: Info,
  logout: LogOut,
  menu: Menu,
  more: EllipsisVertical,
  'navigate-back': ArrowLeft,
  palette: Palette,
  pen: Pencil,
  place: LayoutPanelLeft,
  plus: Plus,
  redo: Redo2,
  'rotate-left': RotateCcwSquare,
  'rotate-right': RotateCwSquare,
  settings: Settings,
  trash: Trash2,
  undo: Undo2,
  user: User,
  warning: TriangleAlert,
};

const PREFIX = 'designer-icon-';

const common = `[class*='${PREFIX}']::before {
  content: '';
  display: inline-block;
  width: 1em;
  height: 1em;
  vertical-align: -0.125em;
  background: currentColor;
  mask: var(--glyph) center / contain no-repeat;

  @media (forced-colors: active) {
    background: CanvasText;
  }
}`;

const rule = ([name, drawing]: [string, IconNode]): string =>
  `.${PREFIX}${name} { --glyph: url("${iconAddress(drawing)}"); }`;

/** Makes the icon class names known to the document. */
export function provideGlyphs(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const sheet = new CSSStyleSheet();
    sheet.replaceSync([common, ...Object.entries(glyphs).map(rule)].join('\n'));
    inject(DOCUMENT).adoptedStyleSheets.push(sheet);
  });
}
