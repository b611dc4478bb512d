import { inject, Injectable, linkedSignal, type Signal } from '@angular/core';
import { omit } from 'es-toolkit';
import { AnalyticsEvent } from '@/core/analytics-events';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { transaction } from '@/core/state/transaction';
import { deepEqual } from '@/core/util/equality';
import type { ColorCombination, Design, LayoutStyle } from '@/model/design-settings';
import type { PlaceablePhoto } from '@/model/project/library';
import type { FrontendProject } from '@/model/project/project';

/** The design of a project, or of a part of it, while the customer edits it. */
export interface EditedDesign<Settings extends Design = Design> {
  readonly settings: Settings;
  /** What is being put together on the screens for an own style and own colours. */
  readonly composed: Partial<Settings>;
}

export abstract class EditedDesignQuery {
  abstract readonly state: Signal<EditedDesign>;
  /** The photo that shows what a colour or a frame does. */
  abstract readonly previewImage: Signal<PlaceablePhoto | undefined>;
}

export abstract class EditedDesignActions {
  protected readonly analyticsService = inject(AnalyticsService);

  protected abstract readonly query: Pick<EditedDesignQuery, 'state'>;
  protected abstract change(changes: Partial<Design>): void;
  protected abstract setComposed(composed: Partial<Design>): void;
  /** The open project as leaving all screens of the design would make it, if that changed it. */
  abstract projectOnLeaving(): FrontendProject | undefined;

  setTitle(title: string): void {
    this.change({ title });
  }

  setStyle(style: LayoutStyle): void {
    this.change({ style });
  }

  setColor(color: ColorCombination): void {
    this.change({ color });
  }

  compose(parts: Partial<Design>): void {
    this.setComposed({ ...this.query.state().composed, ...parts });
  }

  discardComposed(): void {
    this.setComposed({});
  }

  /** What was composed becomes a choice like any other, marked as the customer's own. */
  takeOverComposed(): void {
    const { style, color } = this.query.state().composed;
    transaction(() => {
      if (style ?? color) this.change(withComposed(this.query.state()));
      this.discardComposed();
    });
    this.trackOwnChoice({ style, color });
  }

  protected trackOwnChoice({ style, color }: Partial<Design>): void {
    const track = (event: AnalyticsEvent, choice: LayoutStyle | ColorCombination) =>
      this.analyticsService.trackAndLogEvent(this, event, omit(choice, ['isCustom']));
    if (style) track(AnalyticsEvent.CUSTOM_STYLE_CREATED, style);
    if (color) track(AnalyticsEvent.CUSTOM_COLOR_CREATED, color);
  }
}

/** With what is being composed as the customer's own choice. */
export function withComposed<Settings extends Design>(design: EditedDesign<Settings>): Settings {
  const { settings, composed } = design;
  const { style, color } = composed;
  return {
    ...settings,
    ...composed,
    style: style ? { ...style, isCustom: true } : settings.style,
    color: color ? { ...color, isCustom: true } : settings.color,
  };
}

/** What is being composed counts as chosen when its screen is left. */
export function settingsOnLeaving<Settings extends Design>(
  design: EditedDesign<Settings>,
): Settings {
  return hasComposedChanges(design) ? withComposed(design) : design.settings;
}

/** Whether something is being composed that looks unlike what is chosen. */
export function hasComposedChanges(design: EditedDesign): boolean {
  return !deepEqual(lookOf(withComposed(design)), lookOf(design.settings));
}

function lookOf(design: Design) {
  return {
    ...design,
    style: omit(design.style, ['isCustom']),
    color: omit(design.color, ['isCustom']),
  };
}

/** The designs with the customer's own style and colours, to come back to after trying others. */
@Injectable()
export class OwnDesign<Settings extends Design = Design> {
  private readonly state = inject(EditedDesignQuery).state as Signal<EditedDesign<Settings>>;

  readonly withStyle = this.lastWhere(({ style }) => style.isCustom === true);
  readonly withColor = this.lastWhere(({ color }) => color.isCustom === true);

  private lastWhere(isOwn: (settings: Settings) => boolean): Signal<Settings | undefined> {
    return linkedSignal<Settings, Settings | undefined>({
      source: () => this.state().settings,
      computation: (settings, previous) => (isOwn(settings) ? settings : previous?.value),
    }).asReadonly();
  }
}
