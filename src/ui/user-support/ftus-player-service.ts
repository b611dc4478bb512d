import type { Injector, Type } from '@angular/core';
import { ApplicationRef, DOCUMENT, EnvironmentInjector, Injectable } from '@angular/core';
import { createComponent, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { CompletablePromise } from '@/core/async/promises';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { unreachable } from '@/core/util/assertions';
import { IsDisplayService } from '../display/is-display-service';
import { OpenActionMenus } from '../menus/open-action-menus';
import { rememberFocus } from '../portal/focus-place';
import type { FtusStep } from './ftus-step';
import { FtusAnswer, type FtusStepComponent } from './ftus-step-component';

export enum FtusPlayResult {
  /** Every step was shown, skipped or had been seen before. */
  HANDLED,
  ABORTED,
  /** Without a cache nothing could be remembered, so nothing was shown. */
  NO_CACHE,
}

export interface FtusPlayStep {
  readonly ftusStep: FtusStep;
  readonly component: Type<FtusStepComponent>;
  /** The element that the step is appended to, usually the screen's own. */
  readonly displayIn: Element;
  /** Gives the step the services of its screen. */
  readonly injector?: Injector;
  /** Until then it is left for another time, unless the customer skips it with the others. */
  readonly isReady?: () => boolean;
}

/** Shows the steps of a screen's first-time help that were not seen before, one after another. */
@Injectable({ providedIn: 'root' })
export class FtusPlayerService {
  private readonly application = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly displayService = inject(IsDisplayService);
  private readonly cacheApi = inject(CacheApi, { optional: true });
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly openActionMenus = inject(OpenActionMenus);

  async play({ steps }: { readonly steps: readonly FtusPlayStep[] }): Promise<FtusPlayResult> {
    if (!this.cacheApi) return FtusPlayResult.NO_CACHE;
    let isSkipping = false;
    for (const step of steps) {
      if (!(await this.isDue(step.ftusStep))) continue;
      if (isSkipping) {
        await this.remember(step.ftusStep);
        continue;
      }
      await this.openActionMenus.whenClosed();
      if (!step.displayIn.isConnected) return FtusPlayResult.ABORTED;
      if (step.isReady?.() === false) continue;
      const answer = await this.show(step);
      if (answer === FtusAnswer.ABORT) return FtusPlayResult.ABORTED;
      isSkipping = answer === FtusAnswer.SKIP_REST;
    }
    return FtusPlayResult.HANDLED;
  }

  /** Shows a step on request, whether or not it was seen before. */
  async explain(step: FtusPlayStep): Promise<void> {
    await this.openActionMenus.whenClosed();
    await this.show(step);
  }

  private async isDue({ key, screenSize }: FtusStep): Promise<boolean> {
    if ((await this.cacheApi?.getValue(CacheDomain.APP_INFO, key)) === 'true') return false;
    switch (screenSize) {
      case 'ALL':
        return true;
      case 'DESKTOP':
        return this.displayService.isDesktop;
      case 'MOBILE':
        return this.displayService.isPhone || this.displayService.isTablet;
      default:
        return unreachable(screenSize);
    }
  }

  private async show(step: FtusPlayStep): Promise<FtusAnswer> {
    const giveFocusBack = rememberFocus(this.document);
    const component = this.mount(step);
    const leaving = new CompletablePromise<FtusAnswer>();
    // The browser's back button takes the screen away, but nobody has answered its help.
    const navigation = this.router.events.subscribe((event) => {
      const hasLeft = event instanceof NavigationEnd && !step.displayIn.isConnected;
      if (hasLeft) leaving.resolve(FtusAnswer.ABORT);
    });
    try {
      return await Promise.race([this.awaitAnswer(component.instance, step.ftusStep), leaving]);
    } finally {
      navigation.unsubscribe();
      component.destroy();
      giveFocusBack();
    }
  }

  private mount({ component, ftusStep, displayIn, injector }: FtusPlayStep) {
    const { environmentInjector } = this;
    const step = createComponent(component, { environmentInjector, elementInjector: injector });
    step.instance.initFtusComponent(ftusStep);
    this.application.attachView(step.hostView);
    displayIn.append(step.location.nativeElement as Element);
    return step;
  }

  private async awaitAnswer(component: FtusStepComponent, step: FtusStep): Promise<FtusAnswer> {
    switch (component.finishType) {
      case 'IMMEDIATE':
        await this.remember(step);
        return component.response();
      case 'EXPLICIT': {
        const answer = await component.response();
        await this.remember(step);
        return answer;
      }
      default:
        return unreachable(component.finishType);
    }
  }

  private async remember({ key }: FtusStep): Promise<void> {
    await this.cacheApi?.setValue(CacheDomain.APP_INFO, key, 'true');
  }
}
