import { inject, Injectable, linkedSignal, type Signal } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import type { ColorCombination, Design, LayoutStyle } from '@/core/design-settings';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { PlaceablePhoto } from '@/core/project-model/library';
import { transaction } from '@/core/state/transaction';

/** What is being composed on the screens for an own style and own colours. */
export interface ComposedDesign {
  readonly customStyle?: LayoutStyle | undefined;
  readonly customColor?: ColorCombination | undefined;
}

/** The design of the book or of one of its chapters, while the customer edits it. */
export abstract class EditedDesignQuery {
  abstract readonly state: Signal<{ readonly settings: Design; readonly temp: ComposedDesign }>;
  /** The photo that shows what a colour or a frame does. */
  abstract readonly previewImage: Signal<PlaceablePhoto | undefined>;
}

export abstract class EditedDesignActions {
  protected readonly analyticsService = inject(AnalyticsService);

  protected abstract readonly query: Pick<EditedDesignQuery, 'state'>;
  protected abstract change(changes: Partial<Design>): void;
  abstract setTemporaryDesign(design: ComposedDesign): void;

  setTitle(title: string): void {
    this.change({ title });
  }

  setStyle(style: LayoutStyle): void {
    this.change({ style });
  }

  setColor(color: ColorCombination): void {
    this.change({ color });
  }

  /** What was composed becomes a choice like any other, marked as the customer's own. */
  saveTemporaryDesign(): void {
    const { customStyle: style, customColor: color } = this.query.state().temp;
    transaction(() => {
      if (style) this.setStyle({ ...style, isCustom: true });
      if (color) this.setColor({ ...color, isCustom: true });
      this.setTemporaryDesign({ customStyle: undefined, customColor: undefined });
    });
    if (style) this.track(AnalyticsEvent.CUSTOM_STYLE_CREATED, style);
    if (color) this.track(AnalyticsEvent.CUSTOM_COLOR_CREATED, color);
  }

  private track(event: AnalyticsEvent, choice: LayoutStyle | ColorCombination): void {
    this.analyticsService.trackAndLogEvent(this, event, { ...choice });
  }
}

/** The customer's own style and colours, to come back to after trying others. */
@Injectable()
export class OwnDesign {
  private readonly state = inject(EditedDesignQuery).state;

  readonly style = linkedSignal<LayoutStyle, LayoutStyle | undefined>({
    source: () => this.state().settings.style,
    computation: (style, previous) => (style.isCustom ? style : previous?.value),
  }).asReadonly();
  readonly color = linkedSignal<ColorCombination, ColorCombination | undefined>({
    source: () => this.state().settings.color,
    computation: (color, previous) => (color.isCustom ? color : previous?.value),
  }).asReadonly();
}
