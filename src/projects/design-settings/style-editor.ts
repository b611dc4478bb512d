import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  BorderThickness,
  borderThicknessToWidth,
  DesignFont,
  designFontFamily,
  ImagesPerPage,
  type LayoutStyle,
  SpaceBetweenImages,
} from '@/model/design-settings';
import type { PlaceablePhoto } from '@/model/project/library';
import { imagePropsOf } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { SelectableTile } from '@/ui/controls/choices/selectable-tile';
import { LogoWithName } from '@/ui/controls/labels/logo-with-name';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { NavbarTransaction, NavbarTransaction2 } from '@/ui/navigation/navbar-bars';
import { StylePreviewVisualComponent } from './style-preview-visual';

type StyleField = Exclude<keyof LayoutStyle, 'isCustom'>;

const OPTIONS: Readonly<Record<StyleField, readonly string[]>> = {
  font: Object.values(DesignFont),
  picturesPerPage: Object.values(ImagesPerPage),
  spaceBetweenImages: Object.values(SpaceBetweenImages),
  borderThickness: Object.values(BorderThickness),
};

/** A sketch shows nothing but the choice it stands for. */
const SKETCHED_STYLE: LayoutStyle = {
  font: DesignFont.classical,
  picturesPerPage: ImagesPerPage.more,
  spaceBetweenImages: SpaceBetweenImages.small,
  borderThickness: BorderThickness.none,
};

/** The translation keys of a style editor, with a heading for each choice that the product has. */
export interface StyleEditorTexts {
  readonly title: string;
  readonly description: string;
  readonly headings: Readonly<Partial<Record<StyleField, string>>>;
}

/** Puts a style together. It reports each choice, and shows what it is given. */
@Component({
  selector: 'lv-design-settings-custom-style',
  imports: [
    ImageLoadingComponent,
    LogoWithName,
    NavbarTransaction,
    NavbarTransaction2,
    PageStickySections,
    SelectableTile,
    StylePreviewVisualComponent,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './style-editor.html',
  styleUrl: './style-editor.css',
})
export class DesignSettingsCustomStyleComponent {
  readonly style = input.required<LayoutStyle>();
  readonly previewImage = input<PlaceablePhoto>();
  readonly texts = input.required<StyleEditorTexts>();
  readonly styleChange = output<LayoutStyle>();
  readonly lvCancel = output();
  readonly confirm = output();

  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly imageProps = computed(() => {
    const image = this.previewImage();
    return image && imagePropsOf(image);
  });

  /** Each option comes as the whole style that it would make. */
  protected readonly choices = computed(() => {
    const { headings } = this.texts();
    const fields = Object.keys(headings) as StyleField[];
    return fields.map((field) => ({
      field,
      heading: headings[field] ?? '',
      options: OPTIONS[field].map((label) => ({
        label,
        style: { ...this.style(), [field]: label } as LayoutStyle,
        sketch: { ...SKETCHED_STYLE, [field]: label } as LayoutStyle,
        selected: this.style()[field] === label,
      })),
    }));
  });

  protected readonly fontFamilyOf = designFontFamily;
  protected readonly borderWidthOf = borderThicknessToWidth;
}
