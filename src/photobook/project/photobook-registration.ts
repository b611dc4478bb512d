import { inject, Injectable } from '@angular/core';
import type { PhotoBookProject } from '@/model/project/project';
import type { ProductData } from '@/products/catalogue/product-data';
import { PagedProjectRegistration } from '@/projects/paged-projects/paged-project-registration';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { PhotobookHistory } from './photobook-history';
import { ApplyPhotobookProjectLayoutQuery } from './photobook-layout';
import { PhotobookProjectQuery } from './photobook-project-store';

@Injectable({ providedIn: 'root' })
export class PhotobookRegistration extends PagedProjectRegistration<PhotoBookProject> {
  private readonly layoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly designSettingsActions = inject(ProjectDesignSettingsActions);

  override readonly kind = 'book';
  protected override readonly projectQuery = inject(PhotobookProjectQuery);
  protected override readonly history = inject(PhotobookHistory);

  protected override calculateLayout(project: PhotoBookProject, product: ProductData) {
    return this.layoutQuery.calculateLayout(project, product);
  }

  protected override reloadEditedDesign(): void {
    this.designSettingsActions.loadDataFromStore(false);
  }
}
