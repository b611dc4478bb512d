import { Directive } from '@angular/core';
import {
  AlignCenterHorizontal,
  AlignCenterVertical,
  AlignEndHorizontal,
  AlignEndVertical,
  AlignHorizontalSpaceAround,
  AlignStartHorizontal,
  AlignStartVertical,
  AlignVerticalSpaceAround,
  BringToFront,
  ClipboardPaste,
  Copy,
  Magnet,
  Redo2,
  Scissors,
  SendToBack,
  TextAlignCenter,
  TextAlignEnd,
  TextAlignStart,
  Undo2,
  ZoomIn,
  ZoomOut,
} from 'lucide';
import { BRING_BACKWARD, BRING_FORWARD } from './drawings';
import { lineIcon } from './line-icon';

@Directive({ selector: 'icon-align-bottom' })
export class IconAlignBottom {
  readonly graphic = lineIcon(AlignEndHorizontal);
}

@Directive({ selector: 'icon-align-center' })
export class IconAlignCenter {
  readonly graphic = lineIcon(AlignCenterVertical);
}

@Directive({ selector: 'icon-align-left' })
export class IconAlignLeft {
  readonly graphic = lineIcon(AlignStartVertical);
}

@Directive({ selector: 'icon-align-middle' })
export class IconAlignMiddle {
  readonly graphic = lineIcon(AlignCenterHorizontal);
}

@Directive({ selector: 'icon-align-right' })
export class IconAlignRight {
  readonly graphic = lineIcon(AlignEndVertical);
}

@Directive({ selector: 'icon-align-top' })
export class IconAlignTop {
  readonly graphic = lineIcon(AlignStartHorizontal);
}

@Directive({ selector: 'icon-bring-backward' })
export class IconBringBackward {
  readonly graphic = lineIcon(BRING_BACKWARD);
}

@Directive({ selector: 'icon-bring-forward' })
export class IconBringForward {
  readonly graphic = lineIcon(BRING_FORWARD);
}

@Directive({ selector: 'icon-bring-to-back' })
export class IconBringToBack {
  readonly graphic = lineIcon(SendToBack);
}

@Directive({ selector: 'icon-bring-to-front' })
export class IconBringToFront {
  readonly graphic = lineIcon(BringToFront);
}

@Directive({ selector: 'icon-copy' })
export class IconCopy {
  readonly graphic = lineIcon(Copy);
}

@Directive({ selector: 'icon-cut' })
export class IconCut {
  readonly graphic = lineIcon(Scissors);
}

@Directive({ selector: 'icon-distribute-horizontally' })
export class IconDistributeHorizontally {
  readonly graphic = lineIcon(AlignHorizontalSpaceAround);
}

@Directive({ selector: 'icon-distribute-vertically' })
export class IconDistributeVertically {
  readonly graphic = lineIcon(AlignVerticalSpaceAround);
}

@Directive({ selector: 'icon-magnet' })
export class IconMagnet {
  readonly graphic = lineIcon(Magnet);
}

@Directive({ selector: 'icon-paragraph-center' })
export class IconParagraphCenter {
  readonly graphic = lineIcon(TextAlignCenter);
}

@Directive({ selector: 'icon-paragraph-left' })
export class IconParagraphLeft {
  readonly graphic = lineIcon(TextAlignStart);
}

@Directive({ selector: 'icon-paragraph-right' })
export class IconParagraphRight {
  readonly graphic = lineIcon(TextAlignEnd);
}

@Directive({ selector: 'icon-paste' })
export class IconPaste {
  readonly graphic = lineIcon(ClipboardPaste);
}

@Directive({ selector: 'icon-redo' })
export class IconRedo {
  readonly graphic = lineIcon(Redo2);
}

@Directive({ selector: 'icon-scissors' })
export class IconScissors {
  readonly graphic = lineIcon(Scissors);
}

@Directive({ selector: 'icon-undo' })
export class IconUndo {
  readonly graphic = lineIcon(Undo2);
}

@Directive({ selector: 'icon-zoom-in' })
export class IconZoomIn {
  readonly graphic = lineIcon(ZoomIn);
}

@Directive({ selector: 'icon-zoom-out' })
export class IconZoomOut {
  readonly graphic = lineIcon(ZoomOut);
}
