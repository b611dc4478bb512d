import { Location } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { singleFlight } from '@/core/async/concurrency-pool';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { RouteNames } from '@/core/routes';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { FailureNotice } from '@/ui/toast/failure-notice';
import type { ProductAttributeTranslation } from '../catalogue/catalogue-model';
import { ProductAttributeTranslationRepository } from '../catalogue/product-attribute-translation-repository';
import type { ProductData } from '../catalogue/product-data';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { DesignNow } from '../configuration/design-now';
import { ComingProduct } from '../selection/coming-product';
import { ProductConfigurationFinalizerService } from '../selection/product-configuration-finalizer-service';

/** Everything that can be said of one product. */
@Component({
  selector: 'lv-product-information',
  imports: [DesignNow, Navbar, TakesLostFocus, TranslatePipe],
  template: `
    <lv-navbar
      [navbarMode]="navbarMode"
      [navbarTitle]="'PRODUCTS.MORE.TITLE' | translate"
      (back)="onNavigationBack()"
    />
    @if (product(); as product) {
      <main lvTakesLostFocus>
        <h2>{{ product.displayInfo.name }}</h2>
        <dl>
          @for (attribute of product.displayInfo.displayAttributeValues; track attribute.key) {
            @if (getTranslation(attribute.key); as translation) {
              <div>
                <dt>{{ translation.name }}:</dt>
                <dd>{{ attribute.value }}</dd>
              </div>
            }
          }
        </dl>
        <lv-design-now [product]="product" (designNow)="createNewProjectAndContinue(product)" />
      </main>
    }
  `,
  styleUrl: './product-information.css',
})
@NamedLogger('ProductInformation')
export class ProductInformation {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly failureNotice = inject(FailureNotice);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly comingProduct = inject(ComingProduct);
  private readonly configurationFinalizer = inject(ProductConfigurationFinalizerService);
  private readonly attributeTranslations = inject(ProductAttributeTranslationRepository);

  protected readonly navbarMode = NavbarMode.MENU;
  protected readonly product = signal<ProductData | undefined>(undefined);

  protected readonly createNewProjectAndContinue = singleFlight((product: ProductData) =>
    this.failureNotice.watch(() => this.configureAndContinue(product)),
  );

  constructor() {
    inject(Logger).info(this, 'showing product information');
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
    void this.load(inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '');
  }

  protected getTranslation(attributeKey: string): ProductAttributeTranslation | undefined {
    return this.attributeTranslations.getProductAttributeTranslation(attributeKey);
  }

  protected onNavigationBack(): void {
    this.location.back();
  }

  private async configureAndContinue({ key }: ProductData): Promise<void> {
    const addOns = this.comingProduct.addOnsFor(key);
    if (!(await this.configurationFinalizer.postProductConfiguration(key, addOns))) return;
    await this.router.navigate([RouteNames.LoadImages]);
  }

  private async load(productKey: string): Promise<void> {
    this.product.set(await this.productDataRepository.getProduct(productKey));
  }
}
