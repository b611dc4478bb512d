import { computed, inject, Injectable } from '@angular/core';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { pageNodeById } from '@/canvas/document/page-nodes';
import { isDefined } from '@/core/values';
import { isPlacedResourceWarning, type ProjectWarning } from '@/model/project-warnings';
import { pageIndexFinder } from '../actions/select-warning-action';
import { PageLabelGeneratorService } from '../document/page-label-generator-service';
import { ProjectPhotosQuery } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';

/** Tells warnings apart that say the same. */
@Injectable({ providedIn: 'root' })
export class WarningPlaces {
  private readonly query = inject(ManualModeQuery);
  private readonly photos = inject(ProjectPhotosQuery).allResourcesMap;
  private readonly labelGenerator = inject(PageLabelGeneratorService);
  private readonly pageIndexOf = computed(() => pageIndexFinder(this.query.persistedData()));

  /** The page, and the photo if it is about one. Warnings of whole pages name them. */
  readonly placeOf = (warning: ProjectWarning): string => {
    const document = this.query.persistedData();
    if (!isPlacedResourceWarning(warning)) return '';
    const node = document.nodes.get(warning.placeableResourceId);
    const pageId = document.app.pages[this.pageIndexOf()(warning) ?? -1];
    const page = pageId === undefined ? undefined : pageNodeById(document.nodes, pageId);
    if (!node || !page) return '';
    const product = this.query.selectedProductOptional();
    const names = this.labelGenerator.getPlaceNames(product, document, page, node);
    const photoId = isPhotoNode(node) && node.custom.projectPageResource.resourceId;
    const photo = photoId ? this.photos().get(photoId)?.originalFileName : undefined;
    return [...names.map(({ content }) => content), photo].filter(isDefined).join(', ');
  };
}
