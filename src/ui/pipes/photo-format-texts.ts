import { Pipe, type PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type PhotoFormat, PhotoFormatType } from '@/model/photo-formats';

interface ProductVariant {
  readonly contentArea: { readonly width: { readonly from: number; readonly to: number } };
}

@Pipe({ name: 'lvPhotoFormatDescriptionTranslate' })
export class LvPhotoFormatDescriptionTranslate implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(format: PhotoFormat, variant: ProductVariant): string {
    return String(this.translateService.instant(descriptionKeyOf(format, variant)));
  }
}

@Pipe({ name: 'lvPhotoFormatSubtitleTranslate' })
export class LvPhotoFormatSubtitleTranslate implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(format: PhotoFormat, variant: ProductVariant): string {
    const key = isOfVariableLength(format, variant)
      ? 'PHOTO_FORMAT_SELECTION.VARIABLE_LENGTH'
      : 'PHOTO_FORMAT_SELECTION.FIXED_LENGTH';
    return String(this.translateService.instant(key));
  }
}

function descriptionKeyOf(format: PhotoFormat, variant: ProductVariant): string {
  if (format.type !== PhotoFormatType.IDEAL) {
    return 'PHOTO_FORMAT_SELECTION.CLASSIC_FORMAT.DESCRIPTION';
  }
  return isOfVariableLength(format, variant)
    ? 'PHOTO_FORMAT_SELECTION.IDEAL_FORMAT.VARIABLE_LENGTH.DESCRIPTION'
    : 'PHOTO_FORMAT_SELECTION.IDEAL_FORMAT.FIXED_LENGTH.DESCRIPTION';
}

/** A classic print is cut to a fixed length whatever its variant allows. */
function isOfVariableLength(format: PhotoFormat, variant: ProductVariant): boolean {
  if (format.type !== PhotoFormatType.IDEAL) return false;
  const { from, to } = variant.contentArea.width;
  return from !== to;
}
