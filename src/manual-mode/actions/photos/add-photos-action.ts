import { inject, Injectable, signal } from '@angular/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { isPhotoNode, isPlaceholderNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  isAddressedPage,
  isCoverPage,
  isPageEmpty,
  type PageAndArea,
} from '@/canvas/document/page-nodes';
import type { Point, Size } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import { hasSingleElement, zip } from '@/core/util/arrays';
import { isPageBasedProduct } from '@/model/project/product';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { newNodeAt } from '../../document/new-nodes';
import { ManualModePageQuery } from '../../document/page-query';
import { ProjectPhotosActions } from '../../document/project-photos-actions';
import { OfferTurnedPageAction } from '../../pages/offer-turned-page-action';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';
import { ManualModeAddPhotosActions } from './manual-mode-add-photos-actions';
import { NewPhotoPositionsQuery } from './new-photo-positions';
import { fullSizePhotoNode, newPhotoData, placePhotoInNode } from './photo-nodes';
import { middleOfSpread, sortPlaceholdersForFilling } from './placeholder-order';

export interface AddPhotosArgs {
  /** In the order in which they were chosen. */
  readonly photoResources: readonly StoredPhoto[];
  /** Whether photos for which there is no empty frame are left out. */
  readonly onlyReplace: boolean;
  /** Where they were dropped. Empty frames elsewhere stay empty then. */
  readonly dropped?: { readonly position: Point<MM>; readonly frame?: PhotoNode | undefined };
}

/** Puts a photo into the selected frame, several into empty frames and the others beside them. */
@Injectable({ providedIn: 'root' })
export class AddPhotosAction extends EditingAction<AddPhotosArgs> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly positionsQuery = inject(NewPhotoPositionsQuery);
  private readonly addPhotosActions = inject(ManualModeAddPhotosActions);
  private readonly galleryActions = inject(ProjectPhotosActions);
  private readonly isAutoFullSizeFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isAutoFullSizeFeatureActive;

  protected readonly analyticsEvent = undefined;
  readonly canExecute = signal(true).asReadonly();
  readonly followupActions = [inject(SmartLayoutAction), inject(OfferTurnedPageAction)];
  /** A photo that is replaced comes back with undo as it was seen. */
  readonly finishesGestures = true;

  protected override edit({ photoResources: photos, onlyReplace, dropped }: AddPhotosArgs): void {
    const frames = dropped ? frameHit(photos, dropped) : this.framesToFill(photos);
    const isMoreToFill = !dropped && frames.length > 0 && photos.length > frames.length;
    const further = isMoreToFill ? this.framesOnOtherPages() : [];
    const filled = zip([...frames, ...further], photos).map(([frame, { id }]) =>
      placePhotoInNode(id, frame),
    );
    const left = photos.slice(filled.length);
    const isDesignFilled = further.length > 0;
    const added = onlyReplace || isDesignFilled ? [] : this.newNodes(left, dropped?.position);
    if (filled.length + added.length === 0) return;
    this.addPhotosActions.addPhotoComponentsToProject(added, photos, filled);
    // They would hide the design. Customers who want them there add them once more.
    if (isDesignFilled) this.galleryActions.setSelectedResources(left.map(({ id }) => id));
  }

  private framesToFill(photos: readonly StoredPhoto[]): readonly PhotoNode[] {
    const frame = this.chosenFrame();
    if (frame && hasSingleElement(photos)) return [frame];
    return this.emptyFramesOn(this.pageQuery.selectedPageAndArea());
  }

  /** A card from a template is filled as a whole. */
  private framesOnOtherPages(): readonly PhotoNode[] {
    if (!isPageBasedProduct(this.query.selectedProduct())) return [];
    const shownId = this.pageQuery.selectedPageId();
    return this.pageQuery
      .pagesAndAreas()
      .filter(({ page }) => page.id !== shownId)
      .flatMap((each) => this.emptyFramesOn(each));
  }

  private emptyFramesOn({ page, userEditableArea: area }: PageAndArea): readonly PhotoNode[] {
    const placeholders = areaChildren(this.query.nodes(), area.id).filter(isPlaceholderNode);
    return sortPlaceholdersForFilling(placeholders, middleOfSpread(area), isCoverPage(page));
  }

  private chosenFrame(): PhotoNode | undefined {
    const selected = this.selectionQuery.selectedNodes();
    const isChosen = hasSingleElement(selected) && !this.selectionQuery.isSuggestion();
    return isChosen && isPhotoNode(selected[0]) ? selected[0] : undefined;
  }

  private newNodes(photos: readonly StoredPhoto[], start?: Point<MM>): PhotoNode[] {
    const { page, userEditableArea: area } = this.pageQuery.selectedPageAndArea();
    const { positions, rotation } = this.positionsQuery.positionsFor(photos.map(sizeOf), start);
    const isPageFilled =
      this.isAutoFullSizeFeatureActive() &&
      isPageEmpty(page, this.query.nodes()) &&
      !isAddressedPage(page);
    if (isPageFilled && hasSingleElement(photos)) {
      return [fullSizePhotoNode(photos[0].id, area, rotation)];
    }
    return zip(photos, positions).map(([{ id }, position]) =>
      newNodeAt(newPhotoData(id), position, rotation),
    );
  }
}

/** Several photos do not go into one frame. */
function frameHit(
  photos: readonly StoredPhoto[],
  { frame }: NonNullable<AddPhotosArgs['dropped']>,
): readonly PhotoNode[] {
  return frame && hasSingleElement(photos) ? [frame] : [];
}

function sizeOf(photo: StoredPhoto): Size {
  return photoResourceMapper.backendToAutomaticModeWithoutCloudHandling(photo).exif;
}
