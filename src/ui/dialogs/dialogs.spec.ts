import { ApplicationRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { addTexts } from '../playground/playground-texts';
import { Portal } from '../portal/portal';
import type { Overlay } from '../portal/portal-overlay';
import { PortalService } from '../portal/portal-service';
import { accessibilityFaultsIn } from '../testing/accessibility-faults';
import { ResetUserSupportDialog } from '../user-support/ftus-reset-action';
import {
  AutosavedProjectMissingProductDialog,
  AutosavedProjectTemporarilyUnavailableProductDialog,
} from './autosaved-product-dialogs';
import { ConfirmDialogComponent, ConfirmDialogResult } from './confirm-dialog';
import { ContinueAutosavedProjectDialog } from './continue-autosaved-project-dialog';
import { InnerBleedWarningDialog, MissingAddOnDialog } from './conversion-dialogs';
import { DialogResult } from './dialog-result';
import { ErrorConfirmDialogComponent } from './error-confirm-dialog';
import { waitCovered } from './loading-overlay';
import { NoDiskSpaceDialog, NoInternetDialog, UnknownErrorRetryDialog } from './offline-dialogs';
import {
  DesignerMissingDialog,
  MissingProductDialog,
  ProductWithdrawnDialog,
  ProjectDeleteErrorDialog,
  ProjectDuplicateErrorDialog,
  ProjectOpenErrorDialog,
  ProjectRenameErrorDialog,
  ProjectSaveErrorDialog,
} from './project-error-dialogs';
import {
  ShoppingBasketAuthDialog,
  SwitchCoverDialog,
  UpdateNeededDialogComponent,
} from './question-dialogs';
import {
  ApplyChangesDialog,
  ProjectUnsavedChangesDialog,
  SaveProjectOptionalDialog,
} from './unsaved-changes-dialogs';
import { waitingDialog } from './waiting-dialog';

const { Confirm, Deny, Cancel } = DialogResult;
const NOTHING = undefined;
/** The back button does nothing. */
const IGNORED = Symbol();

interface Case {
  readonly dialog: Type<Overlay<never, unknown>>;
  readonly input?: unknown;
  /** What each button answers, from left to right. */
  readonly buttons: Readonly<Record<string, unknown>>;
  readonly back: unknown;
}

const autosave = {
  projectName: '',
  productDisplayInfo: 'Fotobuch A4 mit Hardcover',
  lastModifiedDate: new Date(2026, 2, 5, 9, 7, 3),
  isManualMode: false,
  isCloudProject: true,
};

const question = { title: 'Bist du sicher?', text: 'Das lässt sich nicht zurücknehmen.' };

const cases: readonly Case[] = [
  {
    dialog: ConfirmDialogComponent,
    input: { ...question, confirmLabel: 'Ja', denyLabel: 'Nein', cancelLabel: 'Weiß nicht' },
    buttons: {
      'Weiß nicht': ConfirmDialogResult.CANCELLED,
      Nein: ConfirmDialogResult.DENIED,
      Ja: ConfirmDialogResult.CONFIRMED,
    },
    back: ConfirmDialogResult.CANCELLED,
  },
  {
    dialog: ErrorConfirmDialogComponent,
    input: { ...question, errorMessage: 'Fehler 7', confirmLabel: 'Nochmal', cancelLabel: '' },
    buttons: { Nochmal: Confirm },
    back: Cancel,
  },
  { dialog: MissingProductDialog, buttons: { Abbrechen: NOTHING }, back: NOTHING },
  { dialog: ProductWithdrawnDialog, buttons: { OK: NOTHING }, back: NOTHING },
  { dialog: AutosavedProjectMissingProductDialog, buttons: { Weiter: Confirm }, back: IGNORED },
  {
    dialog: AutosavedProjectTemporarilyUnavailableProductDialog,
    buttons: { Weiter: Confirm },
    back: IGNORED,
  },
  {
    dialog: ContinueAutosavedProjectDialog,
    input: autosave,
    buttons: { Verwerfen: Cancel, Weitergestalten: Confirm },
    back: IGNORED,
  },
  {
    dialog: UpdateNeededDialogComponent,
    buttons: { Später: Cancel, Aktualisieren: Confirm },
    back: Cancel,
  },
  { dialog: ProjectSaveErrorDialog, buttons: { OK: NOTHING }, back: IGNORED },
  { dialog: ProjectDeleteErrorDialog, buttons: { OK: NOTHING }, back: NOTHING },
  { dialog: ProjectDuplicateErrorDialog, buttons: { OK: NOTHING }, back: NOTHING },
  { dialog: ProjectRenameErrorDialog, buttons: { OK: NOTHING }, back: NOTHING },
  { dialog: ProjectOpenErrorDialog, buttons: { OK: NOTHING }, back: NOTHING },
  { dialog: DesignerMissingDialog, buttons: { OK: NOTHING }, back: NOTHING },
  {
    dialog: ShoppingBasketAuthDialog,
    buttons: { Abbrechen: Cancel, Anmelden: Confirm },
    back: IGNORED,
  },
  {
    dialog: NoInternetDialog,
    buttons: { Abbrechen: Cancel, 'Noch einmal versuchen': Confirm },
    back: IGNORED,
  },
  {
    dialog: NoDiskSpaceDialog,
    buttons: { Abbrechen: Cancel, 'Noch einmal versuchen': Confirm },
    back: IGNORED,
  },
  {
    dialog: UnknownErrorRetryDialog,
    input: { showCancel: false },
    buttons: { 'Noch einmal versuchen': Confirm },
    back: IGNORED,
  },
  {
    dialog: UnknownErrorRetryDialog,
    input: { showCancel: true, errorMessage: 'upload 503' },
    buttons: { Abbrechen: Cancel, 'Noch einmal versuchen': Confirm },
    back: IGNORED,
  },
  {
    dialog: ApplyChangesDialog,
    buttons: { '': Cancel, Verwerfen: Deny, Übernehmen: Confirm },
    back: Cancel,
  },
  {
    dialog: MissingAddOnDialog,
    input: [{ localizedName: 'Prägung' }, { localizedName: 'Schuber' }],
    buttons: { 'Produkt behalten': Deny, 'Trotzdem wechseln': Confirm },
    back: Deny,
  },
  {
    dialog: InnerBleedWarningDialog,
    buttons: { Abbrechen: Deny, 'Format wechseln': Confirm },
    back: Deny,
  },
  {
    dialog: SwitchCoverDialog,
    buttons: { 'Foto behalten': Cancel, Austauschen: Confirm },
    back: Cancel,
  },
  ...[SaveProjectOptionalDialog, ProjectUnsavedChangesDialog].map((dialog) => ({
    dialog,
    buttons: { '': Cancel, 'Nicht speichern': Deny, Speichern: Confirm, Abbrechen: Cancel },
    back: Cancel,
  })),
  {
    dialog: ResetUserSupportDialog,
    buttons: { Abbrechen: Cancel, 'Tipps zeigen': Confirm },
    back: Cancel,
  },
];

let portal: HTMLElement;
let application: ApplicationRef;

function openDialog(dialog: Type<Overlay<never, unknown>>, input?: unknown): Promise<unknown> {
  return TestBed.inject(PortalService).openDialog(dialog, input as never);
}

const refreshApp = vi.fn();
const buttons = () => Array.from(portal.querySelectorAll('button'));
const ownTextOf = (button: HTMLElement) => button.innerText.trim();

beforeEach(async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'de' }),
      { provide: AppInfoApi, useValue: { refreshApp } },
    ],
  });
  addTexts(TestBed.inject(TranslateService));
  const fixture = TestBed.createComponent(Portal);
  portal = fixture.nativeElement as HTMLElement;
  application = TestBed.inject(ApplicationRef);
  await application.whenStable();
});

afterAll(() => page.viewport(1440, 900));

describe.each(cases)('$dialog.name', ({ dialog, input, buttons: expected, back }) => {
  it('answers what is pressed', async () => {
    for (const [position, [label, answer]] of Object.entries(expected).entries()) {
      const pending = openDialog(dialog, input);
      await application.whenStable();
      expect(buttons()).toHaveLength(Object.keys(expected).length);
      const button = buttons()[position] as HTMLElement;
      if (label) expect(ownTextOf(button)).toBe(label);
      button.click();
      await expect(pending).resolves.toBe(answer);
    }
  });

  it('takes the back button as it should', async () => {
    const pending = openDialog(dialog, input);
    TestBed.inject(DeviceBackService).send();
    const { dialogs$ } = TestBed.inject(PortalService);
    expect(dialogs$.value).toHaveLength(back === IGNORED ? 1 : 0);
    if (back !== IGNORED) await expect(pending).resolves.toBe(back);
  });

  it('leaves by Escape as by its button that cancels or closes', async () => {
    const pending = openDialog(dialog, input);
    await application.whenStable();
    await userEvent.keyboard('{Escape}');
    if (dialog === ContinueAutosavedProjectDialog) {
      expect(TestBed.inject(PortalService).isAnyDialogOpen()).toBe(true);
      return;
    }
    await expect(pending).resolves.toBe(back === IGNORED ? Object.values(expected)[0] : back);
  });

  it('can be read and used by everybody, also on a small phone', async () => {
    await page.viewport(360, 700);
    void openDialog(dialog, input);
    await application.whenStable();
    expect(await accessibilityFaultsIn(portal)).toEqual([]);
    expect(portal.innerText).not.toMatch(/[A-Z_]+\.[A-Z_]+/);
    expect(document.documentElement.scrollWidth).toBe(360);
  });
});

describe('a dialog', () => {
  it('keeps the focus inside, whichever way it is moved', async () => {
    const outside = document.body.appendChild(document.createElement('button'));
    void openDialog(SaveProjectOptionalDialog);
    await application.whenStable();
    expect(document.activeElement?.role).toBe('dialog');
    // Its code comes with the first dialog.
    await vi.waitFor(() => expect(portal.querySelector('.cdk-focus-trap-anchor')).not.toBeNull());
    for (const key of ['{Tab}', '{Shift>}{Tab}{/Shift}']) {
      for (let press = 0; press < 7; press++) {
        await userEvent.keyboard(key);
        expect(portal.contains(document.activeElement)).toBe(true);
      }
    }
    outside.remove();
  });

  it('keeps its buttons in sight when it is taller than the window', async () => {
    await page.viewport(360, 400);
    const text = 'Ein langer Text. '.repeat(120);
    void openDialog(ConfirmDialogComponent, { title: 'Lang', text, confirmLabel: 'Gelesen' });
    await application.whenStable();
    await vi.waitFor(() =>
      expect(buttons()[0]?.getBoundingClientRect().bottom).toBeLessThanOrEqual(400),
    );
  });
});

it('waits for a window only as long as the customer likes', async () => {
  const portalService = TestBed.inject(PortalService);
  const texts = { title: 'COMMON.SIGN_IN', text: 'UNAUTHENTICATED.IN_WINDOW' };
  const wait = (work: Promise<string>) =>
    portalService.openDialog(waitingDialog<string>(), { ...texts, waitFor: () => work });
  const endless = wait(new Promise(() => undefined));
  await application.whenStable();
  buttons()[0]?.click();
  expect(await endless).toBeUndefined();
  expect(await wait(Promise.resolve('signed in'))).toBe('signed in');
  await expect(wait(Promise.reject(new Error('lost')))).rejects.toThrow('lost');
});

describe('the loading overlay', () => {
  it('answers what its work answers and cannot be left before', async () => {
    const work = Promise.withResolvers<string>();
    const portalService = TestBed.inject(PortalService);
    const pending = waitCovered(portalService, () => work.promise);
    TestBed.inject(DeviceBackService).send();
    expect(portalService.isAnyDialogOpen()).toBe(true);
    work.resolve('done');
    await expect(pending).resolves.toBe('done');
  });

  const opacities = () =>
    Array.from(document.querySelectorAll('[data-cy=loading-screen]'), (layer) =>
      getComputedStyle(layer),
    ).flatMap(({ visibility, opacity }) => (visibility === 'visible' ? opacity : []));

  it('is not seen behind a question of its work', async () => {
    const portalService = TestBed.inject(PortalService);
    const waitFor = () => portalService.openDialog(ProjectOpenErrorDialog);
    const pending = waitCovered(portalService, waitFor);
    await application.whenStable();
    expect(opacities()).toEqual([]);
    TestBed.inject(DeviceBackService).send();
    await pending;
  });

  it('does not flash when its work waits for another one', async () => {
    const portalService = TestBed.inject(PortalService);
    const [whole, part] = [Promise.withResolvers<undefined>(), Promise.withResolvers<undefined>()];
    const pending = waitCovered(portalService, () => whole.promise);
    await vi.waitFor(() => expect(opacities()).toEqual(['1']));

    const inner = waitCovered(portalService, () => part.promise);
    await application.whenStable();
    expect(opacities()).toEqual(['1']);
    part.resolve(undefined);
    await inner;
    await application.whenStable();
    expect(opacities()).toEqual(['1']);
    whole.resolve(undefined);
    await pending;
  });

  it('leaves the page dark for the questions of its work and after it', async () => {
    const portalService = TestBed.inject(PortalService);
    const answer = async () => {
      const closed = portalService.openDialog(ProjectOpenErrorDialog);
      const dialog = document.querySelector('lv-dialog-v2') as Element;
      const { backgroundColor } = getComputedStyle(dialog);
      TestBed.inject(DeviceBackService).send();
      await closed;
      return backgroundColor;
    };
    const waitFor = async () => {
      await vi.waitFor(() => expect(opacities()).toEqual(['1']));
      return answer();
    };
    const during = await waitCovered(portalService, waitFor);
    expect([during, await answer()]).toEqual(Array(2).fill('rgba(27, 33, 34, 0.6)'));
  });

  it.each([
    { canBeLeft: true, label: 'Zurück', outcome: 'InternetConnectionDeclineException' },
    { canBeLeft: false, label: 'Velmora neu starten', outcome: 'started anew' },
  ])('offers a way out of endless work: $label', async ({ canBeLeft, label, outcome }) => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const portalService = TestBed.inject(PortalService);
    const secondsPass = async (seconds: number) => {
      vi.advanceTimersByTime(seconds * 1000);
      await application.whenStable();
    };
    const pending = new Promise<string>((resolve) => {
      refreshApp.mockImplementation(() => resolve('started anew'));
      waitCovered(portalService, () => new Promise(() => undefined), { canBeLeft }).catch(
        ({ message }: Error) => resolve(message),
      );
    });
    await secondsPass(15);
    const question = portalService.openDialog(ProjectOpenErrorDialog);
    await secondsPass(40);
    TestBed.inject(DeviceBackService).send();
    await question;
    await secondsPass(15);
    expect(buttons()).toEqual([]);
    await secondsPass(15);
    expect(buttons().map(({ innerText }) => innerText)).toEqual([label]);
    expect(await accessibilityFaultsIn(portal)).toEqual([]);
    buttons()[0]?.click();
    expect(await pending).toBe(outcome);
    vi.useRealTimers();
  });

  it('hands on the failure of its work', async () => {
    const waitFor = () => Promise.reject(new Error('offline'));
    const pending = waitCovered(TestBed.inject(PortalService), waitFor);
    await expect(pending).rejects.toThrow('offline');
  });
});
