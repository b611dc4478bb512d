import type { Provider } from '@angular/core';
import { isBookProduct } from '@/core/project-model/product';
import { provideProjectCreation } from '@/products/creation/provide-project-creation';

/** What the application knows of books from the start; their code comes with the first one. */
export function providePhotobook(): Provider[] {
  return [
    provideProjectCreation({
      supportsProduct: isBookProduct,
      loadCreator: async () =>
        (await import('./creation/photobook-project-creator')).PhotobookProjectCreator,
    }),
  ];
}
