import { inject, Injectable } from '@angular/core';
import { type ActivatedRoute, Router } from '@angular/router';
import { BehaviorSubject, map, type Observable, shareReplay } from 'rxjs';
import type { Result } from '@/core/result';
import { arraysEqual } from '@/core/util/arrays';
import type { ProductGroup } from '../catalogue/catalogue-model';
import { ProductCategoryRepository } from '../catalogue/product-category-repository';
import { ComingProduct } from './coming-product';
import {
  type CategoryNotFoundError,
  ProductCategoryExtractionService,
  type SelectedCategory,
} from './product-category-extraction-service';

/** The customer's way through the catalogue; the address always shows it. */
@Injectable({ providedIn: 'root' })
export class ProductCategorySelectionAction {
  private readonly router = inject(Router);
  private readonly productCategoryRepository = inject(ProductCategoryRepository);
  private readonly productCategoryExtractionService = inject(ProductCategoryExtractionService);
  private readonly comingProduct = inject(ComingProduct);
  private readonly categoryNameStack$ = new BehaviorSubject<readonly string[]>([]);

  /** Fails for a stack that leads nowhere. */
  readonly selectedCategory$: Observable<SelectedCategory> = this.categoryNameStack$.pipe(
    map((stack) => this.resolve(stack).unwrap()),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  initFromUrlPathIfNeeded$(path: string): Observable<SelectedCategory> {
    const stack = this.productCategoryExtractionService.extractCategoryStack(path);
    if (!arraysEqual(stack, this.getCategoryNameStack())) this.setCategoryNameStack(stack);
    return this.selectedCategory$;
  }

  getProductCategoryMetadata(): SelectedCategory {
    return this.resolve(this.getCategoryNameStack()).unwrap();
  }

  getCategoryNameStack(): readonly string[] {
    return this.categoryNameStack$.value;
  }

  setCategoryNameStack(stack: readonly string[]): void {
    this.categoryNameStack$.next(stack);
  }

  pushCategoryNameStack(element: string): string {
    this.setCategoryNameStack([...this.getCategoryNameStack(), element]);
    return element;
  }

  popCategoryNameStack(): string | undefined {
    const stack = this.getCategoryNameStack();
    this.setCategoryNameStack(stack.slice(0, -1));
    return stack.at(-1);
  }

  /** A second tap may come before the first one has changed the screen; it leads no further. */
  handleCategorySelected(categoryName: string, activeRoute: ActivatedRoute): Promise<boolean> {
    const next = this.resolve([...this.getCategoryNameStack(), categoryName]);
    if (next.type === 'ok') this.pushCategoryNameStack(categoryName);
    return this.navigateToCurrentCategoryStack(activeRoute);
  }

  handleProductGroupSelected(
    { productGroupId }: ProductGroup,
    routePrefix: readonly string[],
  ): Promise<boolean> {
    this.comingProduct.chooseAnew();
    const isEntered = this.getCategoryNameStack().at(-1) === productGroupId;
    if (!isEntered) this.pushCategoryNameStack(productGroupId);
    return this.navigateToStack(routePrefix);
  }

  /** Answers false where there is nothing to go back to. */
  async navigateBack(activeRoute: ActivatedRoute): Promise<boolean> {
    if (this.getCategoryNameStack().length === 0) return false;
    this.popCategoryNameStack();
    return this.navigateToCurrentCategoryStack(activeRoute);
  }

  async navigateBackWithRouteChange(routePath: readonly string[]): Promise<boolean> {
    if (this.getCategoryNameStack().length === 0) return false;
    this.popCategoryNameStack();
    return this.navigateToStack(routePath);
  }

  navigateToCategoryUrlPath(path: string, routePrefix: readonly string[]): Promise<boolean> {
    this.setCategoryNameStack(this.productCategoryExtractionService.extractCategoryStack(path));
    return this.navigateToStack(routePrefix);
  }

  async navigateToCurrentCategoryStack(activeRoute: ActivatedRoute): Promise<boolean> {
    const stack = this.getCategoryNameStack();
    if (stack.length > 0) {
      // Only the first command is split at slashes, which a category's name may contain.
      return this.router.navigate(['./', ...stack], { relativeTo: activeRoute });
    }
    const lastSegment = activeRoute.snapshot.url.at(-1)?.path;
    if (!lastSegment) return false;
    const end = this.router.url.indexOf(lastSegment) + lastSegment.length;
    return this.router.navigateByUrl(this.router.url.slice(0, end));
  }

  private navigateToStack(routePrefix: readonly string[]): Promise<boolean> {
    return this.router.navigate([...routePrefix, ...this.getCategoryNameStack()]);
  }

  private resolve(stack: readonly string[]): Result<SelectedCategory, CategoryNotFoundError> {
    const root = this.productCategoryRepository.getRootCategory();
    return this.productCategoryExtractionService.calculateSelectedCategory(root, stack);
  }
}
