import {
  afterNextRender,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { ActivatedRoute, type ParamMap } from '@angular/router';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { LibraryVisibility } from '@/model/project/library';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ApplyChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { PortalService } from '@/ui/portal/portal-service';
import { RememberScroll } from '@/ui/scroll/remember-scroll';
import { LibraryQuery } from '../library/library-query';
import { LibraryPersistor } from '../library/library-store';
import { StructureEditorActions } from './structure-editor-actions';
import { StructureEditorNavigation } from './structure-editor-navigation';
import { StructureEditorTopBarComponent } from './structure-editor-top-bar';

/** What surrounds the sections of a project while they are put in order. */
@Component({
  selector: 'lv-structure-editor-screen',
  imports: [PageStickySections, RememberScroll, StructureEditorTopBarComponent, TakesLostFocus],
  templateUrl: './structure-editor-screen.html',
  styleUrl: './structure-editor-screen.css',
  providers: [StructureEditorNavigation],
})
@NamedLogger('StructureEditorScreen')
export class StructureEditorScreen {
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly libraryPersistor = inject(LibraryPersistor);
  private readonly portalService = inject(PortalService);
  private readonly address = inject(ActivatedRoute).snapshot.queryParamMap;
  private readonly scrollContent = viewChild.required<ElementRef<HTMLElement>>('scrollContent');

  /** Under this the place in the list is remembered. */
  readonly scrollId = input.required<string>();
  /** Names of query parameters by which other screens say where in the list the customer arrives. */
  readonly placeParameters = input.required<readonly string[]>();
  readonly placeGiven = output<ParamMap>();
  /** Without any, nobody is asked on the way out. */
  readonly hasChanges = input.required<boolean>();
  /** All that was changed since the screen was opened. */
  readonly discardChanges = output();

  readonly scrollContainer = computed(() => this.scrollContent().nativeElement);
  protected readonly history = inject(StructureEditorActions).history;
  protected readonly navigation = inject(StructureEditorNavigation);
  protected readonly isPlaceGiven = computed(() =>
    this.placeParameters().some((name) => this.address.has(name)),
  );
  protected readonly showUnusedImages = computed(
    () => this.libraryQuery.state().libraryVisibility === LibraryVisibility.SHOW_ALL_IMAGES,
  );

  constructor() {
    inject(Logger).info(this, 'showing structure editor');
    inject(DeviceBackService).registerScreenCallback(() => void this.cancel());
    afterNextRender(() => void this.goToGivenPlace());
  }

  protected showUnused(isShown: boolean): void {
    this.libraryPersistor.setVisibility(
      isShown ? LibraryVisibility.SHOW_ALL_IMAGES : LibraryVisibility.HIDE_DESELECTED_IMAGES,
    );
  }

  protected async cancel(): Promise<void> {
    if (this.hasChanges()) {
      const answer = await this.portalService.openDialog(ApplyChangesDialog);
      if (answer === DialogResult.Cancel) return;
      if (answer === DialogResult.Deny) this.discardChanges.emit();
    }
    await this.navigation.leave();
  }

  /** Only once: who comes back from a photo finds the list as it was. */
  private async goToGivenPlace(): Promise<void> {
    if (!this.isPlaceGiven()) return;
    this.placeGiven.emit(this.address);
    await this.navigation.forget(this.placeParameters());
  }
}
