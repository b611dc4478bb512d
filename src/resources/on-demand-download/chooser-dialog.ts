import {
  Component,
  computed,
  type ElementRef,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { sumBy } from 'es-toolkit';
import { uniqueBy } from '@/core/util/arrays';
import { Checkbox2 } from '@/ui/controls/choices/checkbox';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { CategorySelectorScroll } from './category-selector';
import { formatDownloadSize } from './download-size';
import {
  NO_SELECTION,
  type OnDemandResourceCategory,
  type OnDemandResourceEntry,
  type ResourceSelection,
  selectionOf,
} from './resource-selection';
import { ResourceSelector } from './resource-selector';

export interface ResourceChooserInput {
  readonly titleKey: string;
  readonly confirmLabelKey: string;
  readonly downloadedTooltipKey: string;
  /** The first one holds everything. */
  readonly categories: readonly OnDemandResourceCategory[];
}

/** Lets the customer pick designs to download, across all categories. */
@Component({
  selector: 'lv-on-demand-resource-chooser-dialog',
  imports: [CategorySelectorScroll, Checkbox2, DialogShell, ResourceSelector, TranslatePipe],
  templateUrl: './chooser-dialog.html',
  styleUrl: './chooser-dialog.css',
})
export class OnDemandResourceChooserDialogComponent extends PortalOverlay<
  ResourceChooserInput,
  ResourceSelection
> {
  private readonly tiles = viewChild.required<ElementRef<HTMLElement>>('tiles');
  private readonly selectedBundleIds = signal<ReadonlySet<string>>(new Set());

  protected readonly categories = signal<readonly OnDemandResourceCategory[]>([]);
  protected readonly selectedCategory = linkedSignal(() => this.categories()[0]);
  protected readonly showDownloadedBundles = signal(true);

  private readonly entries = computed(() => this.selectedCategory()?.content ?? []);
  private readonly downloadable = computed(() => this.entries().filter(isDownloadable));

  protected readonly shownEntries = computed(() =>
    this.showDownloadedBundles() ? this.entries() : this.downloadable(),
  );
  protected readonly canSelectAll = computed(() => this.downloadable().length > 0);
  protected readonly isAllSelected = computed(
    () => this.canSelectAll() && this.downloadable().every(({ id }) => this.isSelected(id)),
  );
  protected readonly selectedCount = computed(() => this.selectedBundleIds().size);

  protected readonly downloadSize = computed(() => {
    const entries = this.categories().flatMap(({ content }) => content);
    const selected = uniqueBy(entries, ({ id }) => id).filter(({ id }) => this.isSelected(id));
    return formatDownloadSize(sumBy(selected, (entry) => entry.downloadSize));
  });

  override onOverlayInit(
    input: ResourceChooserInput,
    close: (selection: ResourceSelection) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.categories.set(input.categories);
  }

  override onDeviceBack(): void {
    this.cancel();
  }

  protected isSelected(bundleId: string): boolean {
    return this.selectedBundleIds().has(bundleId);
  }

  protected setSelectedCategory(category: OnDemandResourceCategory): void {
    this.selectedCategory.set(category);
    this.tiles().nativeElement.scrollTo(0, 0);
  }

  protected toggle({ id }: OnDemandResourceEntry): void {
    this.select([id], !this.isSelected(id));
  }

  protected toggleAllInSelectedCategory(): void {
    const ids = this.downloadable().map(({ id }) => id);
    this.select(ids, !this.isAllSelected());
  }

  protected confirm(): void {
    this.close(selectionOf(this.selectedBundleIds()));
  }

  protected cancel(): void {
    this.close(NO_SELECTION);
  }

  private select(ids: readonly string[], isSelected: boolean): void {
    const others = [...this.selectedBundleIds()].filter((id) => !ids.includes(id));
    this.selectedBundleIds.set(new Set(isSelected ? [...others, ...ids] : others));
  }
}

function isDownloadable({ alreadyDownloaded }: OnDemandResourceEntry): boolean {
  return !alreadyDownloaded;
}
