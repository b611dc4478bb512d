import { inject, Injectable } from '@angular/core';
import { CustomDesignApi } from '@/core/platform-services/custom-design-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import * as feature from './feature-names';

type Features = readonly string[];

/** Answers for a project's enabled features as well as for a product's allowed ones. */
@Injectable({ providedIn: 'root' })
export class FeatureAvailableCheckerService {
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly canKeepCustomDesigns = inject(CustomDesignApi, { optional: true }) !== null;

  readonly isTextFeatureActive = includes(feature.TEXT);
  readonly isBordersFeatureActive = includes(feature.BORDERS);
  readonly isProjectNavigationFeatureActive = includes(feature.PROJECT_NAVIGATION);
  readonly isAddRemovePageFeatureActive = includes(feature.ADD_REMOVE_PAGE);
  readonly isMovePageFeatureActive = includes(feature.MOVE_PAGE);
  readonly isCalendariumFeatureActive = includes(feature.CALENDARIUM);
  readonly isMobileManualModeFeatureActive = includes(feature.MOBILE_MANUAL_MODE);
  readonly isAutoFullSizeFeatureActive = includes(feature.AUTO_FULL_SIZE_IMAGE_PLACEMENT);
  readonly isBackgroundColorFeatureActive = includes(feature.BACKGROUND);
  readonly isBackgroundSVGResourceFeatureActive = includes(feature.BACKGROUND_SVG_RESOURCE);
  readonly isBackgroundPNGResourceFeatureActive = includes(feature.BACKGROUND_PNG_RESOURCE);
  readonly isRotatePageFeatureActive = includes(feature.ROTATE_PAGE);
  readonly isChangeProductFeatureActive = includes(feature.CHANGE_PRODUCT);
  readonly isClipartFeatureActive = includes(feature.CLIPARTS);
  readonly isKeepAspectRatioActive = includes(feature.KEEP_ASPECT_RATIO);
  readonly isSmartLayoutFeatureActive = includes(feature.SMART_LAYOUTING);
  readonly isPageLayoutFeatureActive = includes(feature.PAGE_LAYOUT);
  readonly isTemplateFeatureActive = includes(feature.PROJECT_TEMPLATE);
  readonly isComplexBorderFeatureActive = includes(feature.BORDER_SVG_RESOURCE);
  readonly isImageUploadLimitInfoDialogActive = includes(feature.IMAGE_UPLOAD_LIMIT_INFO_DIALOG);
  readonly isImageUploadLimitWarningDialogActive = includes(
    feature.IMAGE_UPLOAD_LIMIT_WARNING_DIALOG,
  );
  readonly isBackgroundUserPhotoFeatureActive = includes(feature.BACKGROUND_USER_PHOTO_RESOURCE);
  readonly isCopyCutPageFeatureActive = includes(feature.COPY_CUT_PAGE);
  readonly isSaveReminderFeatureActive = includes(feature.SAVE_PROJECT_REMINDER);
  readonly isPngImageCorrectionFeatureActive = includes(feature.PNG_IMAGE_CORRECTION);
  readonly isAnyBackgroundFeatureActive = includes(
    feature.BACKGROUND,
    feature.BACKGROUND_SVG_RESOURCE,
    feature.BACKGROUND_PNG_RESOURCE,
    feature.BACKGROUND_USER_PHOTO_RESOURCE,
  );

  isCustomDesignFeatureActive(features: Features): boolean {
    return features.includes(feature.CUSTOM_DESIGNS) && this.canKeepCustomDesigns;
  }

  isLocalFontsFeatureActive(features: Features): boolean {
    return (
      features.includes(feature.LOCAL_FONTS) && this.platformInformationService.isDesktopNative()
    );
  }
}

function includes(...names: readonly string[]) {
  return (features: Features): boolean => names.some((name) => features.includes(name));
}
