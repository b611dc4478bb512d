import { HttpClient } from '@angular/common/http';
import { Component, computed, inject, resource, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import * as v from 'valibot';
import type { OnDemandBundle, OnDemandFile, OnDemandFileType } from '@/backend/rest/models';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { compareLocale } from '@/core/util/texts';
import type { ChosenTemplate } from '@/products/design-mode/manual-mode-start';
import type { OnDemandDownloadInformation } from '@/resources/on-demand/on-demand-bundles-additional-download-query';
import { OnDemandCategoriesService } from '@/resources/on-demand/on-demand-categories-service';
import { CarouselV2 } from '@/ui/controls/carousel/carousel';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

const ALL = 'ALL';
const withMarketingImages = v.object({ marketingImageFileIds: v.array(v.string()) });

/** Shows the templates of the shop, whether or not they are on the device, to take one of them. */
@Component({
  selector: 'lv-on-demand-resource-template-selector-dialog',
  imports: [CarouselV2, DialogShell, Select, SelectOption, TranslatePipe],
  templateUrl: './template-selection-dialog.html',
  styleUrl: './template-selection-dialog.css',
})
@NamedLogger('TemplateSelectionDialog')
export class TemplateSelectionDialog extends PortalOverlay<
  OnDemandDownloadInformation,
  ChosenTemplate
> {
  private readonly http = inject(HttpClient);
  private readonly categoriesService = inject(OnDemandCategoriesService);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(Logger);

  private readonly bundles = signal<readonly OnDemandBundle[]>([]);
  protected readonly category = signal(ALL);
  protected readonly categories = computed(() => [
    ALL,
    ...this.categoriesService.sortedCategories(this.bundles()),
  ]);
  protected readonly templates = computed(() => {
    const category = this.category();
    return category === ALL
      ? this.categoriesService.sortBundlesByCategories(this.bundles())
      : this.bundles().filter(({ categories }) => categories.includes(category));
  });
  protected readonly selected = signal<OnDemandBundle | undefined>(undefined);
  private readonly pictures = resource({
    params: this.selected,
    loader: ({ params }) => this.loadPictures(params),
  });
  protected readonly pictureUrls = computed(() =>
    this.pictures.hasValue() ? this.pictures.value() : [],
  );

  override onOverlayInit(
    information: OnDemandDownloadInformation,
    close: (chosen: ChosenTemplate) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(information, close, reject);
    const byName = [...information.availableBundles.values()].sort((a, b) =>
      compareLocale(a.assetFileName, b.assetFileName),
    );
    this.bundles.set(byName);
    this.selected.set(byName[0]);
  }

  override onDeviceBack(): void {
    this.cancel();
  }

  protected readonly nameOf = (category: string): string =>
    this.translateService.instant(`ON_DEMAND_RESOURCES.CATEGORIES.${category}`);

  protected previewUrlOf(bundle: OnDemandBundle): string | undefined {
    return this.fileOf(bundle, 'TemplateProjectPreviewImage')?.url;
  }

  protected confirm(): void {
    const templateId = this.selected()?.id;
    if (templateId !== undefined) this.close({ result: DialogResult.Confirm, templateId });
  }

  protected cancel(): void {
    this.close({ result: DialogResult.Cancel });
  }

  /** A template without them can be chosen all the same. */
  private async loadPictures(bundle: OnDemandBundle): Promise<readonly string[]> {
    try {
      const url = this.fileOf(bundle, 'TemplateJSON')?.url ?? '';
      const content = await firstValueFrom(this.http.get(url));
      const { marketingImageFileIds } = v.parse(withMarketingImages, content);
      const { onlineFiles } = this.overlayInputData;
      return marketingImageFileIds.flatMap((id) => onlineFiles.get(id)?.url ?? []);
    } catch (error) {
      this.logger.error(this, 'unable to load the pictures of template', bundle.id, error);
      return [];
    }
  }

  private fileOf({ filesIds }: OnDemandBundle, type: OnDemandFileType): OnDemandFile | undefined {
    const { onlineFiles } = this.overlayInputData;
    return filesIds.flatMap((id) => onlineFiles.get(id) ?? []).find((file) => file.type === type);
  }
}
