import { inject, Injectable } from '@angular/core';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionPersistor } from '@/photos/library/section-store';
import { TemporaryAddOnsPersistor } from '@/products/add-ons/temporary-add-ons';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { ScrollPositionActions } from '@/ui/scroll/scroll-position-store';
import type { ProjectStateResetter } from '../contracts/project-state-resetter';

/** What several designers use, and what the next project must not find. */
@Injectable({ providedIn: 'root' })
export class SharedProjectState implements ProjectStateResetter {
  private readonly libraryPersistor = inject(LibraryPersistor);
  private readonly sectionPersistor = inject(SectionPersistor);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly temporaryAddOnsPersistor = inject(TemporaryAddOnsPersistor);
  private readonly scrollPositionActions = inject(ScrollPositionActions);

  reset(): void {
    this.libraryPersistor.reset();
    this.sectionPersistor.reset();
    this.runtimeImageErrorPersistor.reset();
    this.selectedProductPersistor.setSelectedProductAddOns([]);
    this.temporaryAddOnsPersistor.reset();
    this.scrollPositionActions.reset();
  }
}
