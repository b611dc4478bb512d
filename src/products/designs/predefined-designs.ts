import { computed, inject, Injectable, untracked } from '@angular/core';
import * as v from 'valibot';
import { StaticResourceId } from '@/core/resource-kinds';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { valueOf$ } from '@/core/state/value-observable';
import { readableEntries } from '@/core/util/readable-entries';
import {
  BorderThickness,
  type ColorCombination,
  DEFAULT_DESIGN_COLORS,
  DEFAULT_DESIGN_SETTINGS,
  type Design,
  designColorsEqual,
  DesignFont,
  designSettingsEqual,
  fromLayoutSettings,
  ImagesPerPage,
  layoutColorsToDesignColors,
  type LayoutSettings,
  type LayoutStyle,
  SpaceBetweenImages,
} from '@/model/design-settings';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import { StaticResourceService } from '@/resources/static-resource-service';

interface PredefinedLayoutStyle {
  /** By this name the shop counts how often a style is chosen. */
  readonly name: string;
  /** The key of the text under which the style is offered. */
  readonly languageTag: string;
  readonly style: LayoutStyle;
}

interface PredefinedColorCombination {
  /** The key of a name for those who don't see the colours. */
  readonly languageTag?: string | undefined;
  readonly colors: ColorCombination;
}

/** Both lists begin with the default; of equals the earlier one counts. */
interface PredefinedDesigns {
  readonly predefinedStyles: readonly PredefinedLayoutStyle[];
  readonly predefinedColorCombinations: readonly PredefinedColorCombination[];
}

@Injectable({ providedIn: 'root' })
class GlobalPredefinedDesignSettingsStore extends Store<PredefinedDesigns> {
  constructor() {
    super('global-predefined-design-settings-store', 'country', {
      predefinedStyles: [],
      predefinedColorCombinations: [],
    });
  }
}

/** The looks that the shop offers for books and their chapters. */
@Injectable({ providedIn: 'root' })
export class DesignSettingsQuery extends Query<PredefinedDesigns> {
  constructor() {
    super(inject(GlobalPredefinedDesignSettingsStore));
  }

  readonly predefinedLayoutStyles$ = valueOf$(this, 'predefinedStyles');
  readonly predefinedColorCombinations$ = valueOf$(this, 'predefinedColorCombinations');

  readonly defaultLayoutSettings = computed(() => {
    const { predefinedStyles, predefinedColorCombinations } = this.state();
    return {
      defaultStyle: predefinedStyles[0]?.style ?? DEFAULT_DESIGN_SETTINGS,
      defaultColorCombination: predefinedColorCombinations[0]?.colors ?? DEFAULT_DESIGN_COLORS,
    };
  });
  readonly defaultLayoutSettings$ = valueOf$(this, () => untracked(this.defaultLayoutSettings));

  isStylePredefined(style: LayoutStyle): boolean {
    const { predefinedStyles } = this.getValue();
    return predefinedStyles.some((predefined) => designSettingsEqual(predefined.style, style));
  }

  isColorPredefined(colors: ColorCombination): boolean {
    const { predefinedColorCombinations } = this.getValue();
    return predefinedColorCombinations.some((each) => designColorsEqual(each.colors, colors));
  }

  /** What the customer once decided, read from the numbers that it led to. */
  designFrom(settings: LayoutSettings, scale: number): Design {
    const style = fromLayoutSettings(settings, scale);
    const colors = layoutColorsToDesignColors(settings);
    const {
      title = '',
      isCustomStyle = !this.isStylePredefined(style),
      isCustomColorCombination = !this.isColorPredefined(colors),
    } = settings;
    return {
      title,
      style: { ...style, isCustom: isCustomStyle },
      color: { ...colors, isCustom: isCustomColorCombination },
    };
  }
}

export const layoutStyle = v.object({
  picturesPerPage: v.enum(ImagesPerPage),
  spaceBetweenImages: v.enum(SpaceBetweenImages),
  borderThickness: v.enum(BorderThickness),
  font: v.enum(DesignFont),
});
export const predefinedStyles = readableEntries(
  v.object({ name: v.string(), languageTag: v.string(), style: layoutStyle }),
);

export const hexColor = v.pipe(v.string(), v.regex(/^#[\da-f]{6}$/i));
export const colorCombination = v.object({
  fontColor: hexColor,
  frameColor: hexColor,
  backgroundColor: hexColor,
});
export const predefinedColorCombinations = readableEntries(
  v.object({ languageTag: v.optional(v.string()), colors: colorCombination }),
);

@Injectable({ providedIn: 'root' })
export class PredefinedDesignSettingsDownloadHook implements PostResourceDownloadListener {
  private readonly store = inject(GlobalPredefinedDesignSettingsStore);
  private readonly staticResourceService = inject(StaticResourceService);

  async onPostResourceDownload(): Promise<void> {
    const [styles, combinations] = await Promise.all([
      this.staticResourceService.getJsonResourceContent(StaticResourceId.PREDEFINED_STYLES),
      this.staticResourceService.getJsonResourceContent(
        StaticResourceId.PREDEFINED_COLOR_COMBINATIONS,
      ),
    ]);
    this.store.update({
      predefinedStyles: v.parse(predefinedStyles, styles),
      predefinedColorCombinations: v.parse(predefinedColorCombinations, combinations),
    });
  }
}
