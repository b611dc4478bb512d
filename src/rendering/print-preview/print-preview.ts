import { Component, computed, DestroyRef, effect, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { CacheDomain } from '@/core/cache-domains';
import { DeviceBackService } from '@/core/dom/device-back';
import { PRINT_PREVIEW_MAX_ZOOM } from '@/core/limits';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { OrientationService } from '@/core/platform-services/orientation-service';
import { RouteNames } from '@/core/routes';
import { UserSupportFlags } from '@/core/user-support';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { AutomaticModeShoppingCartService } from '@/projects/contracts/automatic-mode-shopping-cart-service';
import { ProjectQuery } from '@/projects/contracts/project-query';
import { ZoomSlider } from '@/ui/controls/numbers/zoom-slider';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplay } from '@/ui/display/is-display';
import { IconBasket } from '@/ui/icons/common-icons';
import { NavbarAction } from '@/ui/navigation/navbar-actions';
import { NavbarActionType } from '@/ui/navigation/navbar-modes';
import { PageRenderer } from '../pages/page-renderer';
import { PageCanvasComponent } from './page-canvas';
import { PrintPreviewPageControl } from './page-control';
import { isPortraitSignal } from './portrait-window';
import { type PreviewStop, previewStopsOf } from './preview-stops';
import { PrintPreviewMode, PrintPreviewProvider } from './print-preview-provider';
import { RotateBanner } from './rotate-banner';

const { APP_INFO } = CacheDomain;
const { BOOK_PREVIEW_BANNER_SHOWN } = UserSupportFlags;

/** Lets the customer leaf through a book or calendar as it will be printed. */
@Component({
  selector: 'lv-print-preview',
  imports: [
    IconBasket,
    IsDisplay,
    NavbarAction,
    PageCanvasComponent,
    PrintPreviewPageControl,
    RotateBanner,
    TakesLostFocus,
    TranslatePipe,
    ZoomSlider,
  ],
  templateUrl: './print-preview.html',
  styleUrl: './print-preview.css',
  host: { role: 'main', '(document:keydown.escape)': 'goBack()' },
})
@NamedLogger('PrintPreviewComponent')
export class PrintPreviewComponent {
  private readonly provider = inject(PrintPreviewProvider);
  private readonly pageRenderer = inject(PageRenderer);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly projectQuery = inject(ProjectQuery);
  private readonly router = inject(Router);
  private readonly cacheApi = inject(CacheApi, { optional: true });
  private readonly shoppingCart = inject(AutomaticModeShoppingCartService, { optional: true });

  protected readonly NavbarActionType = NavbarActionType;
  protected readonly maxZoom = PRINT_PREVIEW_MAX_ZOOM;
  protected readonly hasCart = this.shoppingCart !== null;

  protected readonly pages = computed(() => {
    const { layoutRegions } = this.selectedProductQuery.requireSelectedProduct();
    return this.provider.pages().map((page) => this.pageRenderer.open(page, layoutRegions));
  });

  private readonly isPortraitMode = isPortraitSignal();
  private readonly stops = computed(() => {
    const isBook = this.provider.mode === PrintPreviewMode.PHOTOBOOK;
    return previewStopsOf(this.provider.pages(), isBook && this.isPortraitMode());
  });
  /** Keeps its side while whole sheets are shown, for a phone that is turned back. */
  private readonly wanted = signal<PreviewStop>({ index: 0 });
  private readonly place = computed(() => {
    const { index, side } = this.wanted();
    const sides = this.stops().filter((stop) => stop.index === index);
    // Of a cover, the front is seen first.
    const first = index === 0 ? sides.at(-1) : sides[0];
    const stop = sides.find((candidate) => candidate.side === side) ?? first;
    return stop ? this.stops().indexOf(stop) : 0;
  });
  protected readonly stop = computed(() => this.stops()[this.place()] ?? { index: 0 });
  protected readonly isOnFirstPage = computed(() => this.place() === 0);
  protected readonly isOnLastPage = computed(() => this.place() >= this.stops().length - 1);
  protected readonly title = computed(() => {
    const { index, side } = this.stop();
    return this.provider.titleOf(index, side);
  });

  private readonly isBannerWanted = signal(false);
  protected readonly shouldShowBanner = computed(
    () => this.isBannerWanted() && this.isPortraitMode(),
  );

  constructor() {
    inject(Logger).info(this, 'showing print preview');
    inject(DeviceBackService).registerScreenCallback(() => this.goBack());
    const orientationService = inject(OrientationService);
    orientationService.unlock();
    inject(DestroyRef).onDestroy(() => orientationService.lockDefaultOrientation());
    void this.initBanner();
    effect(() => {
      // Who has turned the phone knows.
      if (this.isBannerWanted() && !this.isPortraitMode()) this.closeBanner();
    });
  }

  protected leaf(step: 1 | -1): void {
    const next = this.stops()[this.place() + step];
    if (next) this.wanted.update(({ side }) => ({ side, ...next }));
  }

  protected goBack(): void {
    const isBook = this.provider.mode === PrintPreviewMode.PHOTOBOOK;
    void this.router.navigate([isBook ? RouteNames.Photobook : RouteNames.Calendar]);
  }

  /** Warnings are shown beside the pages that can be changed. */
  protected async navigateToShoppingCart(): Promise<void> {
    const project = this.projectQuery.project$.value;
    if (project && (await this.shoppingCart?.gotoUploadWithValidation(project))) this.goBack();
  }

  protected closeBanner(): void {
    this.isBannerWanted.set(false);
    void this.cacheApi?.setValue(APP_INFO, BOOK_PREVIEW_BANNER_SHOWN, 'true');
  }

  private async initBanner(): Promise<void> {
    if (this.provider.mode === PrintPreviewMode.CALENDAR) return;
    const isKnown = await this.cacheApi?.getValue(APP_INFO, BOOK_PREVIEW_BANNER_SHOWN);
    this.isBannerWanted.set(!isKnown);
  }
}
