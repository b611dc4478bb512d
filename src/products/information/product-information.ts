import { Location } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { NavbarMode } from '@/core/enums';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { RouteNames } from '@/core/routes';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import type { ProductAttributeTranslation } from '../catalogue/catalogue-model';
import { ProductAttributeTranslationRepository } from '../catalogue/product-attribute-translation-repository';
import type { ProductData } from '../catalogue/product-data';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { DesignNow } from '../configuration/design-now';
import { SelectedProductPersistor } from '../selection/selected-product-store';

/** Everything that can be said of one product. */
@Component({
  selector: 'lv-product-information',
  imports: [DesignNow, Navbar, TranslatePipe],
  template: `
    <lv-navbar
      [navbarMode]="navbarMode"
      [navbarTitle]="'PRODUCTS.MORE.TITLE' | translate"
      (back)="onNavigationBack()"
    />
    @if (product(); as product) {
      <main>
        <h2>{{ product.displayInfo.name }}</h2>
        <dl>
          @for (attribute of product.displayInfo.displayAttributeValues; track attribute.key) {
            <div>
              <dt>{{ getTranslation(attribute.key).name }}:</dt>
              <dd>{{ attribute.value }}</dd>
            </div>
          }
        </dl>
        <lv-design-now [product]="product" (designNow)="createNewProjectAndContinue(product)" />
      </main>
    }
  `,
  styleUrl: './product-information.css',
  hostDirectives: [TakesLostFocus],
})
@NamedLogger('ProductInformation')
export class ProductInformation {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly attributeTranslations = inject(ProductAttributeTranslationRepository);

  protected readonly navbarMode = NavbarMode.MENU;
  protected readonly product = signal<ProductData | undefined>(undefined);

  constructor() {
    inject(Logger).info(this, 'showing product information');
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
    void this.load(inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '');
  }

  protected getTranslation(attributeKey: string): ProductAttributeTranslation {
    return this.attributeTranslations.getProductAttributeTranslation(attributeKey);
  }

  protected async createNewProjectAndContinue(product: ProductData): Promise<void> {
    this.selectedProductPersistor.setSelectedProduct(product);
    await this.router.navigate([RouteNames.LoadImages]);
  }

  protected onNavigationBack(): void {
    this.location.back();
  }

  private async load(productKey: string): Promise<void> {
    this.product.set(await this.productDataRepository.getProduct(productKey));
  }
}
