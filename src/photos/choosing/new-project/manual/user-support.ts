import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addDays, startOfYear } from 'date-fns';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { Autofocus } from '@/ui/controls/text-fields/autofocus';
import { whenScreenIsLeft } from '@/ui/dialogs/leave-selection-action';
import { IconCalendar, IconPlus } from '@/ui/icons/common-icons';
import { LvDate } from '@/ui/pipes/date-time';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

/** Tells a first-time customer how photos are chosen album by album. */
@Component({
  selector: 'lv-mobile-manual-image-selection-user-support',
  imports: [Autofocus, ButtonPrimary, IconCalendar, IconPlus, LvDate, TranslatePipe],
  templateUrl: './user-support.html',
  styleUrl: './user-support.css',
  host: { role: 'dialog', 'aria-modal': 'true', 'aria-labelledby': 'manual-selection-help' },
})
@NamedLogger('MobileManualImageSelectionUserSupportComponent')
export class MobileManualImageSelectionUserSupportComponent extends PortalOverlay {
  protected readonly firstDay = startOfYear(new Date());
  protected readonly lastDay = addDays(this.firstDay, 9);

  constructor() {
    super();
    inject(Logger).info(this, 'showing manual image selection user support');
    whenScreenIsLeft(() => this.close());
  }

  override onDeviceBack(): void {
    this.close();
  }
}
