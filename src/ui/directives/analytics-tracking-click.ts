import { Directive, inject, input } from '@angular/core';
import {
  type AnalyticsEvent,
  AnalyticsEventSource,
  analyticsEventOf,
} from '@/core/analytics-events';
import { AnalyticsService } from '@/core/platform-services/analytics-service';

/** Ties an analytics event to a control; it counts when the pointer is released. */
@Directive({ selector: '[lvAnalyticsTrackingClick]', host: { '(pointerup)': 'track()' } })
export class AnalyticsTrackingClick {
  private readonly analyticsService = inject(AnalyticsService);

  /** The name of a member of `AnalyticsEvent`, or an event's own text. */
  readonly analyticsEvent = input<string>();

  protected track(): void {
    const name = this.analyticsEvent();
    if (!name) return;
    const event = analyticsEventOf(name) as AnalyticsEvent;
    this.analyticsService.trackAndLogEvent('TIED_TO_UI_COMPONENT', event, {
      source: AnalyticsEventSource.TIED_TO_UI_COMPONENT,
    });
  }
}
