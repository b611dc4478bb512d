import { inject } from '@angular/core';
import type { ResolveFn, Routes } from '@angular/router';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { CalendariumDynamicTextFieldGeneratorType as Start } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { CalendariumEditor } from './calendarium-editor';
import { ComponentGroupEditorQuery } from './model/component-group-editor-query';
import { DESIGNER_DEFAULT_PRODUCT_KEY } from './model/component-group-editor-state';
import { ComponentGroupEditorPersistor } from './model/component-group-editor-store';
import { withProduct } from './model/grid-page';
import { newGrid } from './model/new-grid';

/** Designers who come back find what they left; all others begin with a whole month. */
const beginDesign: ResolveFn<void> = async () => {
  const query = inject(ComponentGroupEditorQuery);
  const persistor = inject(ComponentGroupEditorPersistor);
  const products = inject(ProductDataRepository);
  if (query.dynamicTextNodes().length > 0) return;
  const product = await products.getProduct(DESIGNER_DEFAULT_PRODUCT_KEY);
  persistor.setState(withProduct(query.state(), product));
  persistor.updateNodes(newGrid(Start.StartsWithMonday, product));
};

export const calendariumEditorRoutes: Routes = [
  { path: '', component: CalendariumEditor, resolve: { design: beginDesign } },
];
