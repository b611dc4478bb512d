import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ImageProviders } from '@/photos/images/image-provider';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PortalService } from '@/ui/portal/portal-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { ToastService } from '@/ui/toast/toast-service';
import { CalendarProjectSetupPersistor } from '../project/calendar-project-setup';
import {
  CalendarManualAssignmentOverlay,
  type ManualAssignmentResult,
} from './calendar-manual-assignment-overlay';

const photos = ['a', 'b', 'c'].map((id) => newPhoto(id));
const JANUARY = 'CALENDAR.MONTH.JANUARY';
const COVER = 'CALENDAR.ASSIGNMENT.COVER';

async function open({
  isDesktop = true,
  cache = new MemoryCacheApi(),
  isHelpSeen = true,
  chosen = photos,
} = {}) {
  const openDialog = vi.fn();
  const withdrawMessage = vi.fn();
  const displayMessage = vi.fn(() => withdrawMessage);
  if (isHelpSeen) vi.spyOn(cache, 'getValue').mockResolvedValue('true');
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideTranslateService({}),
      { provide: CacheApi, useValue: cache },
      { provide: ImageProviders, useValue: [] },
      { provide: IsDisplayService, useValue: { isDesktopSignal: signal(isDesktop) } },
      { provide: PlatformInformationService, useValue: { isMobileNative: () => false } },
      { provide: PortalService, useValue: { openDialog } },
      { provide: ToastService, useValue: { displayMessage } },
    ],
  });
  const product = newProductData(newProduct('WALL', { maxImagesPerPageManual: 2, pages: 13 }));
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(product);
  TestBed.inject(CalendarProjectSetupPersistor).setupStartDate('2027-01-01');
  const fixture = TestBed.createComponent(CalendarManualAssignmentOverlay);
  const close = vi.fn<(result: ManualAssignmentResult) => void>();
  fixture.componentInstance.onOverlayInit({ photos: chosen, errors: [] }, close, () => undefined);
  await fixture.whenStable();
  return { close, openDialog, displayMessage, withdrawMessage, overlay: fixture.componentInstance };
}

const press = (name: string) => page.getByRole('button', { name }).click();
/** A photo is called by its file, then by all that it is given to. */
const photo = (file: string, ...assignees: readonly string[]) =>
  page.getByRole('checkbox', { name: [file, ...assignees].join(', ') });
const status = () => page.getByRole('status').element().textContent.replace(/\s+/g, ' ').trim();

describe('the months to fill by hand', () => {
  it.each([{ isDesktop: true }, { isDesktop: false }])(
    'get and lose photos at a press (desktop: $isDesktop)',
    async ({ isDesktop }) => {
      const { displayMessage, withdrawMessage } = await open({ isDesktop });
      await photo('b.jpg').click();
      await photo('a.jpg').click();
      expect(displayMessage).toHaveBeenCalledWith('CALENDAR.ERRORS.TOO_MANY_IMAGES_COVER');
      expect(withdrawMessage).not.toHaveBeenCalled();
      await page.getByRole(isDesktop ? 'button' : 'tab', { name: JANUARY }).click();
      await expect.poll(() => withdrawMessage.mock.calls.length).toBe(1);
      await photo('b.jpg', COVER).click();
      await expect.element(photo('b.jpg', COVER, JANUARY)).toBeChecked();
      expect(status()).toBe(`${JANUARY} 1/CALENDAR.ASSIGNMENT.NOF_IMGS`);
      await press('CALENDAR.ASSIGNMENT.PREVIOUS');
      await photo('b.jpg', COVER, JANUARY).click();
      await expect.element(photo('b.jpg', JANUARY)).not.toBeChecked();
      expect(await accessibilityFaultsIn(document.body)).toEqual([]);
    },
  );

  it('let the keyboard into their photos, however far these are scrolled', async () => {
    await open({ chosen: Array.from({ length: 500 }, (_, index) => newPhoto(`${index}`)) });
    await expect.element(photo('0.jpg')).toBeVisible();
    const list = document.querySelector<HTMLElement>('.photos');
    list?.scrollTo({ top: list.scrollHeight });
    await expect.element(photo('499.jpg')).toBeVisible();
    list?.focus();
    await userEvent.keyboard('{Tab}');
    expect(document.activeElement?.role).toBe('checkbox');
  });

  it('lead to the first empty one whoever does not want to leave it so', async () => {
    const { close, openDialog } = await open();
    await press('CALENDAR.ASSIGNMENT.NEXT');
    await photo('c.jpg').click();
    openDialog.mockResolvedValueOnce(DialogResult.Deny);
    await press('COMMON.FINISHED');
    await vi.waitFor(() => expect(status()).toContain('CALENDAR.MONTH.FEBRUARY 0/'));
    expect(close).not.toHaveBeenCalled();
    openDialog.mockResolvedValueOnce(DialogResult.Confirm);
    await press('COMMON.FINISHED');
    await vi.waitFor(() => expect(close).toHaveBeenCalled());
    expect(close.mock.lastCall?.[0]).toMatchObject({
      type: 'finished',
      items: { photos: [{ originalName: 'c.jpg' }] },
    });
  });

  it('keep their photos until the customer agrees to lose them', async () => {
    const { close, openDialog, overlay } = await open();
    await photo('a.jpg').click();
    openDialog.mockResolvedValueOnce(DialogResult.Deny);
    overlay.onDeviceBack();
    await expect.element(photo('a.jpg', COVER)).toBeChecked();
    expect(close).not.toHaveBeenCalled();
    openDialog.mockResolvedValueOnce(DialogResult.Confirm);
    await press('COMMON.BACK');
    await vi.waitFor(() => expect(close).toHaveBeenCalledWith({ type: 'cancelled' }));
    await expect.element(photo('a.jpg')).not.toBeChecked();
  });

  it('are explained until the customer has read it once', async () => {
    const cache = new MemoryCacheApi();
    await open({ cache, isHelpSeen: false });
    await press('COMMON.NEXT');
    await expect.element(page.getByText('CALENDAR.ASSIGNMENT.FTUS.PHOTO_LIST.TEXT')).toBeVisible();
    await press('COMMON.OK');
    await expect
      .element(page.getByText('CALENDAR.ASSIGNMENT.FTUS.PHOTO_LIST.TEXT'))
      .not.toBeInTheDocument();
    TestBed.resetTestingModule();
    await open({ cache, isHelpSeen: false });
    expect(page.getByText('CALENDAR.ASSIGNMENT.FTUS.BOTTOM_BAR.TEXT').elements()).toEqual([]);
  });
});
