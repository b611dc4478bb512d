import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OnDemandResourceCategory } from './resource-selection';

/** Names a category and how much it holds. */
@Component({
  selector: 'lv-category-selector',
  imports: [TranslatePipe],
  template: `
    @let shown = category();
    <button
      lv-button-unstyled
      type="button"
      [attr.aria-pressed]="selected()"
      (click)="categoryClicked.emit()"
    >
      {{ shown.titleTranslationKey | translate }} ({{ shown.content.length }})
    </button>
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }

    button {
      width: 100%;
      min-height: 44px;
      padding: var(--space-2) var(--space-3);
      border-radius: var(--radius-sm);
      text-align: left;

      &:hover {
        background: var(--color-sand-soft);
      }

      &[aria-pressed='true'] {
        background: var(--color-sand);
        font-weight: var(--weight-bold);
      }
    }
  `,
})
class CategorySelector {
  readonly category = input.required<OnDemandResourceCategory>();
  readonly selected = input(false);
  readonly categoryClicked = output();
}

@Component({
  selector: 'lv-category-selector-scroll',
  imports: [CategorySelector],
  template: `
    @for (category of availableCategories(); track category.id) {
      <lv-category-selector
        [category]="category"
        [selected]="category.id === selectedCategory()?.id"
        (categoryClicked)="selectionChanged.emit(category)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      overflow: auto;

      @media (width < 800px) {
        flex-direction: row;
        scrollbar-width: none;
      }
    }
  `,
})
export class CategorySelectorScroll {
  readonly availableCategories = input<readonly OnDemandResourceCategory[]>([]);
  readonly selectedCategory = input<OnDemandResourceCategory>();
  readonly selectionChanged = output<OnDemandResourceCategory>();
}
