import { Location } from '@angular/common';
import { ApplicationRef, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter, Router } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { sleep } from '@/core/async/timing';
import { ManualDestroyRef } from '@/core/dom/destroy-ref';
import { DeviceBackService } from '@/core/dom/device-back';
import { CacheApi } from '@/core/platform-services/cache-api';
import { DialogResult } from '../dialogs/dialog-result';
import { OpenActionMenus } from '../menus/open-action-menus';
import { addTexts } from '../playground/playground-texts';
import { PortalService } from '../portal/portal-service';
import { accessibilityFaultsIn } from '../testing/accessibility-faults';
import { BleedInfoComponent } from './bleed-info';
import { FtusPersistor, PRODUCT_FTUS_STEP_KEYS } from './ftus-persistor';
import { FtusPlayerService, FtusPlayResult } from './ftus-player-service';
import { FtusResetAction } from './ftus-reset-action';
import type { FtusStep } from './ftus-step';
import { FtusAnswer, FtusStepComponent } from './ftus-step-component';
import { FtusQuery } from './ftus-store';
import { OnboardingService } from './onboarding-service';
import { FtusOverviewStep } from './overview-step';

/** What the customer answers to each step, by the step's key. */
const answers = new Map<string, FtusAnswer>();
const shown: string[] = [];
const flags = new Map<string, string>();

const cacheApi = {
  getValue: (_: string, key: string) => Promise.resolve(flags.get(key)),
  setValue: (_: string, key: string, value: string) => Promise.resolve(flags.set(key, value)),
  clearValue: (_: string, key: string) => Promise.resolve(flags.delete(key)),
};

@Component({ template: 'step' })
class TestStep extends FtusStepComponent {
  response(): Promise<FtusAnswer> {
    const key = this.ftusStep?.key ?? '';
    shown.push(`${key}${flags.has(key) ? ' seen' : ''}`);
    return Promise.resolve(answers.get(key) ?? FtusAnswer.NEXT);
  }

  done(): void {}
}

const step = (key: string, more: Partial<FtusStep> = {}): FtusStep => ({
  key,
  type: 'GENERIC_MANUAL_MODE',
  finishType: 'EXPLICIT',
  screenSize: 'ALL',
  descriptionKey: '',
  ...more,
});

const playIn = (displayIn: Element, ...steps: FtusStep[]) =>
  TestBed.inject(FtusPlayerService).play({
    steps: steps.map((ftusStep) => ({ ftusStep, component: TestStep, displayIn })),
  });
const play = (...steps: FtusStep[]) => playIn(document.body, ...steps);

beforeEach(() => {
  answers.clear();
  flags.clear();
  shown.length = 0;
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideTranslateService({ lang: 'de' }),
      { provide: CacheApi, useValue: cacheApi },
      { provide: PRODUCT_FTUS_STEP_KEYS, useValue: () => Promise.resolve(['product']) },
    ],
  });
});

describe('FtusPlayerService', () => {
  it('shows each step once, and only on screens that it fits', async () => {
    const steps = [step('a'), step('b', { screenSize: 'MOBILE' }), step('c')];
    expect(await play(...steps)).toBe(FtusPlayResult.HANDLED);
    expect(await play(...steps)).toBe(FtusPlayResult.HANDLED);
    expect(shown).toEqual(['a', 'c']);
    expect([...flags.keys()]).toEqual(['a', 'c']);
    expect(document.body.textContent).not.toContain('step');
  });

  it('remembers an immediate step when it appears, an explicit one when it is answered', async () => {
    await play(step('now', { finishType: 'IMMEDIATE' }), step('later'));
    expect(shown).toEqual(['now seen', 'later']);
  });

  it('takes skipped steps for seen, and shows those after an abort another time', async () => {
    answers.set('skip', FtusAnswer.SKIP_REST);
    await play(step('skip'), step('rest'), step('phone', { screenSize: 'MOBILE' }));
    expect([...flags.keys()]).toEqual(['skip', 'rest']);
    answers.set('stop', FtusAnswer.ABORT);
    expect(await play(step('stop'), step('next'))).toBe(FtusPlayResult.ABORTED);
    expect(shown).toEqual(['skip', 'stop']);
    expect(flags.has('next')).toBe(false);
  });

  it('goes with a screen that is left unanswered, and comes again with the next visit', async () => {
    const application = TestBed.inject(ApplicationRef);
    const views = application.viewCount;
    vi.spyOn(TestStep.prototype, 'response').mockReturnValueOnce(new Promise(() => undefined));
    const screen = document.body.appendChild(document.createElement('main'));
    const playing = playIn(screen, step('a'));
    await vi.waitFor(() => expect(screen.textContent).toBe('step'));
    screen.remove();
    await TestBed.inject(Router).navigateByUrl('/');
    expect(await playing).toBe(FtusPlayResult.ABORTED);
    expect(application.viewCount).toBe(views);
    expect(flags.has('a')).toBe(false);
  });

  it('waits until the customer has left a menu', async () => {
    const menu = new ManualDestroyRef();
    TestBed.inject(OpenActionMenus).add(menu);
    const playing = play(step('a'));
    await sleep(0);
    expect(shown).toEqual([]);
    menu.destroy();
    await playing;
    expect(shown).toEqual(['a']);
  });

  it('shows nothing where nothing can be remembered', async () => {
    TestBed.overrideProvider(CacheApi, { useValue: null });
    expect(await play(step('a'))).toBe(FtusPlayResult.NO_CACHE);
  });
});

describe('the first-time help of a screen', () => {
  it('starts once, and again after a reset', async () => {
    const query = TestBed.inject(FtusQuery);
    const persistor = TestBed.inject(FtusPersistor);
    const starts = vi.fn();
    const done: boolean[] = [];
    query.startFtusFor$('overview').subscribe(starts);
    query.ftusDone$('overview').subscribe((isDone) => done.push(isDone));
    expect(starts).toHaveBeenCalledTimes(1);
    persistor.setDone('overview');
    expect(starts).toHaveBeenCalledTimes(1);
    flags.set('product', 'true').set('COVER_CHANGE', 'true').set('unrelated', 'true');
    await persistor.resetAll();
    expect(starts).toHaveBeenCalledTimes(2);
    expect(done.at(0)).toBe(false);
    expect(done.slice(-2)).toEqual([true, false]);
    expect([...flags.keys()]).toEqual(['unrelated']);
  });

  it.each([
    [DialogResult.Confirm, []],
    [DialogResult.Cancel, ['COVER_CHANGE']],
  ])('is reset only after the customer has said so: %s', async (answer, left) => {
    vi.spyOn(TestBed.inject(PortalService), 'openDialog').mockResolvedValue(answer);
    flags.set('COVER_CHANGE', 'true');
    expect(await TestBed.inject(FtusResetAction).resetFTUS()).toBe(answer);
    expect([...flags.keys()]).toEqual(left);
  });

  it('remembers the welcome', async () => {
    const onboarding = TestBed.inject(OnboardingService);
    await onboarding.openOnboardingDialog();
    expect(flags.get('WELCOME_ONBOARDING_SHOWN')).toBe('true');
  });
});

describe('the page about trimmed edges', () => {
  it('explains more on a page of its own, which the back button leaves', async () => {
    const queryParamMap = convertToParamMap({ descriptionKey: 'BLEED.MORE.TITLE' });
    TestBed.overrideProvider(ActivatedRoute, { useValue: { snapshot: { queryParamMap } } });
    addTexts(TestBed.inject(TranslateService));
    const back = vi.spyOn(TestBed.inject(Location), 'back').mockReturnValue();
    const fixture = TestBed.createComponent(BleedInfoComponent);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const title = element.querySelector('h2')?.textContent;
    expect(element.querySelector('p')?.textContent).toBe(title);
    TestBed.inject(DeviceBackService).send();
    expect(back).toHaveBeenCalledOnce();
  });
});

describe('a step about one way on', () => {
  it('shows it, keeps it shut, and is over when it was understood', async () => {
    addTexts(TestBed.inject(TranslateService));
    const wayOn = document.body.appendChild(document.createElement('button'));
    Object.assign(wayOn, { id: 'way-on', style: 'position: fixed; left: 700px; top: 500px' });
    const fixture = TestBed.createComponent(FtusOverviewStep);
    const about = { selector: '#way-on', descriptionKey: 'BLEED.MORE.TITLE' };
    fixture.componentInstance.initFtusComponent(step('way', about));
    await fixture.whenStable();
    const { x, y } = wayOn.getBoundingClientRect();
    expect(document.elementFromPoint(x + 1, y + 1)).toBe(fixture.nativeElement);
    expect(await accessibilityFaultsIn(fixture.nativeElement as HTMLElement)).toEqual([]);
    await page.getByRole('button', { name: 'Alles klar' }).click();
    await expect(fixture.componentInstance.response()).resolves.toBe(FtusAnswer.NEXT);
    wayOn.remove();
  });

  it.each([
    ['Escape', () => userEvent.keyboard('{Escape}')],
    ['back button', () => TestBed.inject(DeviceBackService).send()],
  ])('is skipped with the others by the %s', async (_name, press) => {
    const fixture = TestBed.createComponent(FtusOverviewStep);
    await fixture.whenStable();
    await press();
    await expect(fixture.componentInstance.response()).resolves.toBe(FtusAnswer.SKIP_REST);
  });
});
