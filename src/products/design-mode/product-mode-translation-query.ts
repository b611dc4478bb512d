import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, switchMap } from 'rxjs';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { ProductCategory } from '../catalogue/catalogue-model';
import { ProductPictures } from '../catalogue/product-pictures';
import type { ProductEditMode } from './product-edit-mode';

const COMMON_PREFIX = 'COMMON.CREATE_MODE';

type Category = Pick<ProductCategory, 'categoryId'>;

export interface ModeCardInfo {
  readonly title: string;
  readonly description: string;
  readonly start: string;
  /** Absent where the shop has no such picture; the way is open all the same. */
  readonly image: string | undefined;
}

/** Categories may have words of their own for the ways to design. */
@Injectable({ providedIn: 'root' })
export class ProductModeTranslationQuery {
  private readonly translateService = inject(TranslateService);
  private readonly pictures = inject(ProductPictures);
  private readonly platformInformationService = inject(PlatformInformationService);

  getCardInfo$(category$: Observable<Category>, mode: ProductEditMode): Observable<ModeCardInfo> {
    const prefix = this.platformInformationService.isMobileNative()
      ? `${COMMON_PREFIX}.MOBILE`
      : COMMON_PREFIX;
    return category$.pipe(switchMap((category) => this.cardInfo(category, mode, prefix)));
  }

  translateWithFallback$(category$: Observable<Category>, keyPrefix: string): Observable<string> {
    return category$.pipe(map((category) => this.translateWithFallback(category, keyPrefix)));
  }

  translateWithFallback({ categoryId }: Category, keyPrefix: string): string {
    const key = `${keyPrefix}.${categoryId}`;
    const text = this.translate(key);
    return text === key ? this.translate(`${keyPrefix}.FALLBACK`) : text;
  }

  private async cardInfo(
    category: Category,
    mode: ProductEditMode,
    prefix: string,
  ): Promise<ModeCardInfo> {
    // Phones show the same picture as everyone.
    const picture = this.translateWithFallback(category, `${COMMON_PREFIX}.IMAGE_${mode}`);
    return {
      title: this.translateWithFallback(category, `${prefix}.TITLE_${mode}`),
      description: this.translateWithFallback(category, `${prefix}.${mode}_DESCRIPTION`),
      start: this.translateWithFallback(category, `${prefix}.START_${mode}`),
      image: await this.pictures.findAddress(picture),
    };
  }

  private translate(key: string): string {
    return String(this.translateService.instant(key));
  }
}
