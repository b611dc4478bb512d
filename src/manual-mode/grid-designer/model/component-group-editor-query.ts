import { computed, inject, Injectable } from '@angular/core';
import { MM, PX } from '@/core/geometry/units';
import { Query } from '@/core/state/query';
import { assertDefined } from '@/core/util/assertions';
import { requireRenderResolution } from '@/products/catalogue/product-attributes';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { CalendariumDynamicTextFieldType as Field } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { type ComponentGroupEditorState, storeToModel } from './component-group-editor-state';
import { ComponentGroupEditorStore } from './component-group-editor-store';
import { type GridNode, isDynamicTextNode, isGridTextNode, isRectNode } from './grid-nodes';
import { gridPageOf } from './grid-page';

export const DAY_FIELDS: readonly Field[] = [Field.dayOfMonth, Field.dayOfMonthPadded];
export const WEEKDAY_FIELDS: readonly Field[] = [Field.weekDayLong, Field.weekDayShort];

const USUAL_SNAPPING = { defaultSnappingThreshold: MM(10), lines: [] };

@Injectable({ providedIn: 'root' })
export class ComponentGroupEditorQuery extends Query<ComponentGroupEditorState> {
  private readonly products = inject(ProductDataRepository);

  constructor() {
    super(inject(ComponentGroupEditorStore));
  }

  readonly apiModel = computed(() => storeToModel(this.state()));
  readonly nodes = computed(() => this.state().nodes);
  readonly zoom = computed(() => this.state().zoom);
  readonly productKey = computed(() => this.state().productKey);
  readonly isPreview = computed(() => this.state().isPreview);
  readonly calendariumPreviewDate = computed(() => this.state().calendariumPreviewDate);
  readonly settings = computed(() => this.state().settingSlots);

  readonly dynamicTextNodes = computed(() => [...this.nodes().values()].filter(isDynamicTextNode));
  readonly monthDayNodes = computed(() => this.fieldsOf(DAY_FIELDS));
  readonly weekDayNodes = computed(() => this.fieldsOf(WEEKDAY_FIELDS));
  readonly tooSmallNodes = computed(() => [...this.nodes().values()].filter(isTooSmall));

  readonly selectedNodeIds = computed(() => this.state().selectedNodeIds);
  readonly selectedNodes = computed(() =>
    this.selectedNodeIds().flatMap((id) => this.nodes().get(id) ?? []),
  );
  readonly selectedTexts = computed(() => this.selectedNodes().filter(isGridTextNode));
  readonly selectedRects = computed(() => this.selectedNodes().filter(isRectNode));

  readonly selectedProduct = computed(() => {
    const product = this.products.getCachedProduct(this.productKey());
    assertDefined(product, `Expected to find a cached product for ${this.productKey()}`);
    return product;
  });
  readonly currentSnappingInfo = computed(
    () => gridPageOf(this.selectedProduct())?.region.snappingInfo ?? USUAL_SNAPPING,
  );
  /** A printed pixel. */
  readonly minimumPlacementSize = computed(() =>
    MM.fromPX(PX(1), requireRenderResolution(this.selectedProduct())),
  );

  private fieldsOf(types: readonly Field[]) {
    return this.dynamicTextNodes().filter(({ custom }) =>
      types.includes(custom.settings.fieldType),
    );
  }
}

/** Thin rectangles serve as lines. */
function isTooSmall(node: GridNode): boolean {
  const { width, height } = node.common.position;
  const shorter = Math.min(width, height);
  return isRectNode(node) ? shorter <= 0 : shorter < 1;
}
