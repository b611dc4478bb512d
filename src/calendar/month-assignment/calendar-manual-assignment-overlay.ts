import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, DestroyRef, effect, ElementRef, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { photosWithTheirErrors } from '@/model/project/photo';
import type { ChosenPhotos } from '@/photos/choosing/post-image-selection-finalizer';
import { TabTitles } from '@/ui/controls/tabs/tab-titles';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { whenScreenIsLeft } from '@/ui/dialogs/leave-selection-action';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { NavbarMenu } from '@/ui/navigation/navbar-bars';
import { NavbarDesktopBack } from '@/ui/navigation/navbar-desktop-back';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { FtusPlayerService } from '@/ui/user-support/ftus-player-service';
import { CalendarConstraintsQuery } from '../project/calendar-constraints-query';
import { CalendarProjectSetupQuery } from '../project/calendar-project-setup';
import { CalendarManualAssignmentActions } from './calendar-manual-assignment-actions';
import { CalendarManualAssignmentBottomBar } from './calendar-manual-assignment-bottom-bar';
import {
  CalendarManualAssignmentHelp,
  MANUAL_ASSIGNMENT_HELP,
} from './calendar-manual-assignment-help';
import { CalendarManualAssignmentQuery } from './calendar-manual-assignment-query';
import {
  isDateEntry,
  type ManualAssignmentEntry,
  type PhotoAssignments,
} from './manual-assignment-entry';
import { CancelMonthAssignmentDialog, EmptyMonthsDialog } from './month-assignment-dialogs';
import { PhotoListMultiAssignee } from './photo-list-multi-assignee';

export type ManualAssignmentResult =
  { readonly type: 'finished'; readonly items: ChosenPhotos } | { readonly type: 'cancelled' };

/** The customer goes from the cover through the months and gives each its photos. */
@Component({
  selector: 'lv-calendar-manual-assignment-overlay',
  imports: [
    CalendarManualAssignmentBottomBar,
    LvNumberThousandDividerPipe,
    NavbarDesktopBack,
    NavbarMenu,
    NgTemplateOutlet,
    PhotoListMultiAssignee,
    TabTitles,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './calendar-manual-assignment-overlay.html',
  styleUrl: './calendar-manual-assignment-overlay.css',
})
export class CalendarManualAssignmentOverlay extends PortalOverlay<
  ChosenPhotos,
  ManualAssignmentResult
> {
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly query = inject(CalendarManualAssignmentQuery);
  private readonly setupQuery = inject(CalendarProjectSetupQuery);
  private readonly actions = inject(CalendarManualAssignmentActions);
  private readonly portalService = inject(PortalService);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);
  private readonly ftusPlayerService = inject(FtusPlayerService);
  private withdrawMessage: (() => void) | undefined;

  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly maxLimit = inject(CalendarConstraintsQuery).maxImages;
  protected readonly entries = this.query.entries;
  protected readonly assignments = this.query.assignments;
  protected readonly totalSelected = computed(() => this.query.images().length);
  protected readonly selectedIndex = signal(0);
  protected readonly selectedEntry = computed(
    () => this.entries()[this.selectedIndex()] as ManualAssignmentEntry,
  );
  protected readonly tabs = computed(() =>
    this.entries().map(({ name, items }, index) => ({
      title: name,
      dataCy: null,
      active: index === this.selectedIndex(),
      highlighted: items.length > 0,
    })),
  );

  constructor() {
    super();
    whenScreenIsLeft(() => this.cancel());
    inject(DestroyRef).onDestroy(() => this.withdrawMessage?.());
    // What does not fit into one month says nothing about the next.
    effect(() => {
      this.selectedIndex();
      this.withdrawMessage?.();
    });
  }

  override onOverlayInit(
    input: ChosenPhotos,
    close: (result: ManualAssignmentResult) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.actions.setPhotoErrors(input.errors);
    const help = { ftusStep: MANUAL_ASSIGNMENT_HELP, component: CalendarManualAssignmentHelp };
    void this.ftusPlayerService.play({ steps: [{ ...help, displayIn: this.element }] });
  }

  override onDeviceBack(): void {
    void this.askBeforeCancelling();
  }

  protected changeSelection(assignments: PhotoAssignments): void {
    this.actions
      .changeSelection(assignments, this.overlayInputData.photos)
      .onOk(() => this.withdrawMessage?.())
      .onErr(({ entry }) => {
        const message = this.getTooManyImagesMessageFor(entry);
        this.withdrawMessage = this.toastService.displayMessage(message);
      });
  }

  protected async finish(): Promise<void> {
    if (!this.query.hasEverySectionAtLeastOneItem() && !(await this.acceptsEmptyMonths())) return;
    this.actions.setAssignedManually(true);
    this.actions.makeImagesUnique();
    const { photoErrors } = this.setupQuery.getValue();
    const items = photosWithTheirErrors(this.query.images(), photoErrors);
    this.close({ type: 'finished', items });
  }

  /** Who would rather fill them is led to the first one. */
  private async acceptsEmptyMonths(): Promise<boolean> {
    const answer = await this.portalService.openDialog(EmptyMonthsDialog);
    if (answer === DialogResult.Deny) {
      const isEmptyMonth = (entry: ManualAssignmentEntry) =>
        isDateEntry(entry) && entry.items.length === 0;
      this.selectedIndex.set(this.entries().findIndex(isEmptyMonth));
    }
    return answer === DialogResult.Confirm;
  }

  private async askBeforeCancelling(): Promise<void> {
    const answer = await this.portalService.openDialog(CancelMonthAssignmentDialog);
    if (answer === DialogResult.Confirm) this.cancel();
  }

  private cancel(): void {
    this.actions.reset();
    this.close({ type: 'cancelled' });
  }

  private getTooManyImagesMessageFor(entry: ManualAssignmentEntry): string {
    const key = isDateEntry(entry)
      ? 'CALENDAR.ERRORS.TOO_MANY_IMAGES'
      : 'CALENDAR.ERRORS.TOO_MANY_IMAGES_COVER';
    return String(this.translateService.instant(key, { month: entry.name }));
  }
}
