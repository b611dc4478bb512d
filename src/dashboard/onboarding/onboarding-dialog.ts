import { AsyncPipe } from '@angular/common';
import { Component, computed, inject, type OnDestroy, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { StaticResourceService } from '@/resources/static-resource-service';
import { Swipe } from '@/ui/controls/carousel/swipe';
import { InputRadio, RadioButton, RadioButtonGroup } from '@/ui/controls/choices/radio-button';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

const MAXIMUM_SLIDES = 9;
const SLIDE_DURATION = 4000;

interface ScreenFragment {
  readonly title: string;
  readonly description: string;
  readonly image: Promise<string>;
}

/** Shows on a few slides what can be made here and how. */
@Component({
  selector: 'lv-onboarding-dialog',
  imports: [
    AsyncPipe,
    InputRadio,
    Navbar,
    RadioButton,
    RadioButtonGroup,
    Swipe,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './onboarding-dialog.html',
  styleUrl: './onboarding-dialog.css',
})
@NamedLogger('OnboardingDialogComponent')
export class OnboardingDialogComponent extends PortalOverlay implements OnDestroy {
  private readonly translateService = inject(TranslateService);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly timer = setInterval(() => this.move(1), SLIDE_DURATION);

  protected readonly screenFragments = this.findScreenFragments();
  protected readonly currentScreenFragment = signal(0);
  protected readonly fragment = computed(() => this.screenFragments[this.currentScreenFragment()]);
  protected readonly NavbarMode = NavbarMode;

  constructor() {
    super();
    inject(Logger).info(this, 'showing onboarding');
  }

  ngOnDestroy(): void {
    clearInterval(this.timer);
  }

  override onDeviceBack(): void {
    this.close();
  }

  protected swipe(step: 1 | -1): void {
    clearInterval(this.timer);
    this.move(step);
  }

  private move(step: 1 | -1): void {
    const count = Math.max(this.screenFragments.length, 1);
    this.currentScreenFragment.update((current) => (current + step + count) % count);
  }

  /** A language has the slides whose titles it has; the pictures keep the slides' numbers. */
  private findScreenFragments(): readonly ScreenFragment[] {
    const numbers = Array.from({ length: MAXIMUM_SLIDES }, (_, index) => index + 1);
    return numbers.flatMap((number) => {
      const titleKey = `ONBOARDING.${number}.TITLE`;
      const title: string = this.translateService.instant(titleKey);
      if (title === titleKey) return [];
      const description: string = this.translateService.instant(`ONBOARDING.${number}.DESCRIPTION`);
      const image = this.staticResourceService.getResourceUrl(`onboarding-${number}`);
      return [{ title, description, image }];
    });
  }
}
