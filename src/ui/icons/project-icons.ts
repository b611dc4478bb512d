import { Directive } from '@angular/core';
import {
  Book,
  BookOpen,
  CalendarPlus,
  CalendarSearch,
  Cloud,
  CloudCheck,
  CloudUpload,
  CopyPlus,
  Eye,
  Folder,
  HardDriveDownload,
  PencilRuler,
  Proportions,
  RotateCcw,
  Save,
  TextCursorInput,
  Trash2,
  WandSparkles,
} from 'lucide';
import { lineIcon } from './line-icon';

@Directive({ selector: 'icon-automatic-project' })
export class IconAutomaticProject {
  readonly graphic = lineIcon(WandSparkles);
}

@Directive({ selector: 'icon-book' })
export class IconBook {
  readonly graphic = lineIcon(Book);
}

@Directive({ selector: 'icon-book-preview' })
export class IconBookPreview {
  readonly graphic = lineIcon(BookOpen);
}

@Directive({ selector: 'icon-calendar-preview' })
export class IconCalendarPreview {
  readonly graphic = lineIcon(CalendarSearch);
}

@Directive({ selector: 'icon-cloud' })
export class IconCloud {
  readonly graphic = lineIcon(Cloud);
}

@Directive({ selector: 'icon-cloud-save' })
export class IconCloudSave {
  readonly graphic = lineIcon(CloudCheck);
}

@Directive({ selector: 'icon-cloud-upload' })
export class IconCloudUpload {
  readonly graphic = lineIcon(CloudUpload);
}

@Directive({ selector: 'icon-downloaded' })
export class IconDownloaded {
  readonly graphic = lineIcon(HardDriveDownload);
}

@Directive({ selector: 'icon-duplicate' })
export class IconDuplicate {
  readonly graphic = lineIcon(CopyPlus);
}

@Directive({ selector: 'icon-enter-manual-mode' })
export class IconEnterManualMode {
  readonly graphic = lineIcon(PencilRuler);
}

@Directive({ selector: 'icon-extend-date' })
export class IconExtendDate {
  readonly graphic = lineIcon(CalendarPlus);
}

@Directive({ selector: 'icon-folder' })
export class IconFolder {
  readonly graphic = lineIcon(Folder);
}

@Directive({ selector: 'icon-format' })
export class IconFormat {
  readonly graphic = lineIcon(Proportions);
}

@Directive({ selector: 'icon-manual-mode-mobile' })
export class IconManualModeMobile {
  readonly graphic = lineIcon(PencilRuler);
}

@Directive({ selector: 'icon-manual-project' })
export class IconManualProject {
  readonly graphic = lineIcon(PencilRuler);
}

@Directive({ selector: 'icon-preview' })
export class IconPreview {
  readonly graphic = lineIcon(Eye);
}

@Directive({ selector: 'icon-remove' })
export class IconRemove {
  readonly graphic = lineIcon(Trash2);
}

@Directive({ selector: 'icon-rename' })
export class IconRename {
  readonly graphic = lineIcon(TextCursorInput);
}

@Directive({ selector: 'icon-reset' })
export class IconReset {
  readonly graphic = lineIcon(RotateCcw);
}

@Directive({ selector: 'icon-save' })
export class IconSave {
  readonly graphic = lineIcon(Save);
}
