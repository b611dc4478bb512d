import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { coverTitleSizeOf } from '@/analysis/layout/covers';
import { designToLayoutSettings } from '@/model/design-settings';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { RaisedPrintSelectorComponent } from '@/products/add-ons/raised-print-selector';
import { TemporaryAddOnsActions, TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { RaisedTitleSize } from '../paged-projects/raised-title-size';
import { EditedProjectDesignQuery } from './edited-project-design-query';

/** Raised print for the project, where its product is sold with it. */
@Component({
  selector: 'lv-raised-print-choice',
  imports: [RaisedPrintSelectorComponent, TranslatePipe],
  template: `
    @if (options().length > 0) {
      <lv-raised-print-selector
        [addOnOptions]="options()"
        [isPhotoBookProduct]="isPhotoBookProduct()"
        [selectedAddOnOption]="chosen()"
        (selectedAddOnOptionChange)="actions.setSelectedRaisedPrintOption($event)"
      >
        <p role="status">
          @if (isTitleTooSmall()) {
            {{ 'RAISED_PRINT.TITLE_TOO_SMALL' | translate }}
          }
        </p>
      </lv-raised-print-selector>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      color: var(--color-danger);
      font-size: var(--text-sm);
    }
  `,
})
export class RaisedPrintChoice {
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly raisedTitleSize = inject(RaisedTitleSize);
  private readonly design = inject(EditedProjectDesignQuery).settings;
  private readonly product = inject(SelectedProductQuery).selectedProduct;

  readonly isPhotoBookProduct = input(false);

  protected readonly actions = inject(TemporaryAddOnsActions);
  protected readonly chosen = toSignal(inject(TemporaryAddOnsQuery).selectedRaisedPrintOption$);
  protected readonly options = computed(() => {
    const product = this.product();
    if (!product) return [];
    const type = AddOnType.RaisedPrintAddOn;
    return this.addOnOptionsQuery.availableAddOnOptionsOfType(product, type);
  });

  /** Nothing where it isn't printed raised. */
  private readonly title = computed(() => {
    const product = this.product();
    if (!product || !this.chosen()) return undefined;
    const settings = designToLayoutSettings(this.design(), layoutStyleResizeFactor(product));
    const { title: text = '', fontFamily } = settings;
    return { product, text, fontFamily, box: coverTitleSizeOf(product, settings) };
  });
  protected readonly isTitleTooSmall = toSignal(
    toObservable(this.title).pipe(
      switchMap(async (title) => !!title && this.raisedTitleSize.isTooSmall(title, title.product)),
    ),
  );
}
