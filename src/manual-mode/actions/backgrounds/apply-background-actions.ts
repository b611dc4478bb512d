import { inject, Injectable } from '@angular/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { IDENTITY_TRANSFORM } from '../../document/mapping/placement-mapping';
import { withoutNodes } from '../../document/node-changes';
import { ManualModeApplyBackgroundWithSideActionQuery } from '../../document/page-backgrounds/background-sides';
import { withPageBackgrounds } from '../../document/page-backgrounds/fit-page-backgrounds';
import { PageBackgroundContextQuery } from '../../document/page-backgrounds/page-background-context-query';
import type { PageBackgroundData } from '../../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../../document/page-query';
import { ProjectPhotosActions } from '../../document/project-photos-actions';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';
import { newPhotoData } from '../photos/photo-nodes';

interface BackgroundPlace {
  readonly position: PageOrHalf;
}

/** Gives the shown page or one half of it another background. */
abstract class ApplyBackgroundAction<Args> extends EditingAction<Args> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly contextQuery = inject(PageBackgroundContextQuery);
  private readonly galleryActions = inject(ProjectPhotosActions);
  protected readonly features = inject(ManualModeFeatureAvailableQuery);

  protected override async edit(args: Args): Promise<void> {
    const pageId = this.pageQuery.selectedPageId();
    const background = this.backgroundOf(args);
    const context = await this.contextQuery.contextForAllowed([background], pageId);
    if (!context) return;
    const changed = withPageBackgrounds(this.query.nodes(), pageId, [background], context);
    this.history.step(() => {
      this.persistor.setNodes(withoutNodes(changed, new Set(this.usedUpNodeIds(args))));
      if (background.type === 'photo-resource') this.galleryActions.clearSelectedResources();
    });
  }

  protected abstract backgroundOf(args: Args): PageBackgroundData;

  /** What moves from the page behind it. */
  protected usedUpNodeIds(_args: Args): readonly string[] {
    return [];
  }
}

export interface ApplyColorPageBackgroundArgs extends BackgroundPlace {
  readonly color: string;
  readonly opacity: number;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyColorPageBackgroundAction')
export class ApplyColorPageBackgroundAction extends ApplyBackgroundAction<ApplyColorPageBackgroundArgs> {
  protected readonly analyticsEvent = AnalyticsEvent.APPLY_PAGE_BACKGROUND;
  readonly canExecute = this.features.isBackgroundColorFeatureActive;

  protected override backgroundOf(args: ApplyColorPageBackgroundArgs): PageBackgroundData {
    return { type: 'background-color-resource', ...args };
  }
}

export interface ApplyImagePageBackgroundArgs extends BackgroundPlace {
  readonly backgroundBundleId: string;
  readonly opacity: number;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyImagePageBackgroundAction')
export class ApplyImagePageBackgroundAction extends ApplyBackgroundAction<ApplyImagePageBackgroundArgs> {
  private readonly sidesQuery = inject(ManualModeApplyBackgroundWithSideActionQuery);

  protected readonly analyticsEvent = AnalyticsEvent.ADD_BACKGROUND_RESOURCE;
  readonly canExecute = this.features.isAnyBackgroundResourceFeatureActive;
  readonly canExecuteLeft = this.sidesQuery.canExecuteLeft;
  readonly canExecuteRight = this.sidesQuery.canExecuteRight;
  readonly canExecuteFull = this.sidesQuery.canExecuteFull;

  protected override backgroundOf({
    backgroundBundleId: bundleId,
    ...place
  }: ApplyImagePageBackgroundArgs): PageBackgroundData {
    const transformation = IDENTITY_TRANSFORM;
    return { type: 'background-image-resource', bundleId, transformation, ...place };
  }
}

export type ApplyPhotoPageBackgroundArgs = BackgroundPlace &
  (
    | { readonly type: 'from-photo-node'; readonly photoNode: PhotoNode }
    | { readonly type: 'from-photo-resource'; readonly photoResourceId: string }
  );

/** A photo that lies in a frame on the page leaves it together with the frame. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyPhotoPageBackgroundAction')
export class ApplyPhotoPageBackgroundAction extends ApplyBackgroundAction<ApplyPhotoPageBackgroundArgs> {
  private readonly smartLayoutAction = inject(SmartLayoutAction);

  protected readonly analyticsEvent = AnalyticsEvent.ADD_BACKGROUND_RESOURCE;
  readonly canExecute = this.features.isBackgroundUserPhotoResourceFeatureActive;

  readonly followupActions = ({ type }: ApplyPhotoPageBackgroundArgs) =>
    type === 'from-photo-node' ? [this.smartLayoutAction] : [];

  protected override backgroundOf(args: ApplyPhotoPageBackgroundArgs): PageBackgroundData {
    const { position } = args;
    if (args.type === 'from-photo-resource') {
      return { ...newPhotoData(args.photoResourceId), position };
    }
    const { projectPageResource, opacity } = args.photoNode.custom;
    return { ...newPhotoData(), projectPageResource, opacity, position };
  }

  protected override usedUpNodeIds(args: ApplyPhotoPageBackgroundArgs): readonly string[] {
    const isInFrame = args.type === 'from-photo-node' && isFramePhotoNode(args.photoNode);
    return isInFrame ? [args.photoNode.id] : [];
  }
}
