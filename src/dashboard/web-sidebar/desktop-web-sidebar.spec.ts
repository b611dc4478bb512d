import { Component, inject, type Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { page } from 'vitest/browser';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { AutomaticModeToManualModeActions } from '@/projects/contracts/automatic-mode-to-manual-mode-actions';
import { AutosavePersistenceApi } from '@/projects/contracts/autosave-persistence-api';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { startDashboard } from '../testing/start-dashboard';
import { DesktopWebSidebar } from './desktop-web-sidebar';

@Component({
  imports: [DesktopWebSidebar],
  template: '<lv-desktop-web-sidebar [sidebarMode]="mode" />',
})
class HostingScreen {
  readonly mode = inject(ActivatedRoute).snapshot.data['sidebarMode'] as SidebarMode;
}

const screen = (path: string, sidebarMode: SidebarMode) => ({
  path,
  component: HostingScreen,
  data: { sidebarMode },
});

async function openScreen(address: string, providers: Provider[] = []) {
  await startDashboard(null, {
    providers: [{ provide: AutosavePersistenceApi, useValue: {} }, ...providers],
    routes: [
      screen('photobook/design-settings', SidebarMode.PHOTOBOOK_OVERVIEW),
      screen('photobook', SidebarMode.PHOTOBOOK_OVERVIEW),
      screen('section/:id', SidebarMode.SECTION_DESIGN_SETTINGS),
      screen('image-analysis', SidebarMode.PHOTOBOOK_IMAGE_ANALYSIS),
      screen('finished', SidebarMode.CALENDAR_IMAGE_ANALYSIS_FINISHED),
      { path: '**', children: [] },
    ],
  });
  const router = TestBed.inject(Router);
  await router.navigateByUrl(address);
  return router;
}

const marked = () => document.querySelector('[aria-current]')?.textContent.trim();
const link = (name: string) => page.getByRole('button', { name, exact: true });
const manualMode = () => link('SIDEBAR.SWITCH_TO_MANUAL_MODE');

it.each([
  ['/photobook', 'PREVIEW.TITLE'],
  ['/photobook?forwardTo=CART', undefined],
  ['/photobook/design-settings', 'DESIGN.NAME'],
  ['/photobook/design-settings?section=Title', 'DESIGN.COVER.TITLE.NAME'],
  ['/section/3?section=Color&id=7', 'COLORS.NAME'],
])('at %s the link %s is the active one', async (address, label) => {
  await openScreen(address);
  await expect.poll(marked).toBe(label);
});

it('changes the section of the same screen and keeps the rest of the address', async () => {
  const router = await openScreen('/section/3?id=7');
  await link('STYLES.NAME').click();
  await expect.poll(() => router.url).toBe('/section/3?id=7&section=Style');
  expect(link('SIDEBAR.MENU Velmora').elements()).toEqual([]);
});

it('lets the design be chosen while photos are analysed, and nothing after', async () => {
  const router = await openScreen('/image-analysis');
  await expect.element(link('PREVIEW.TITLE')).toBeDisabled();
  await link('STYLES.NAME').click();
  await expect
    .poll(() => router.url)
    .toBe('/image-analysis/design-settings/photobook?section=Style');
  await router.navigateByUrl('/finished');
  await expect.element(link('COLORS.NAME')).toBeDisabled();
});

it('offers the manual mode where it exists and the product has it', async () => {
  await openScreen('/photobook', [{ provide: AutomaticModeToManualModeActions, useValue: {} }]);
  await expect.element(link('PREVIEW.TITLE')).toBeVisible();
  expect(manualMode().elements()).toEqual([]);
  const product = newProduct('book', {}, { allowedFeatures: ['SWITCH_TO_MANUAL_MODE'] });
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(newProductData(product));
  await expect.element(manualMode()).toBeVisible();
});

it('opens one menu beside the other and leaves them one by one', async () => {
  await openScreen('/photobook');
  await link('SIDEBAR.MENU Velmora').click();
  await link('SIDEBAR.SETTINGS').click();
  await link('USER_STATISTICS.TITLE').click();
  await expect.element(page.getByRole('switch').first()).toBeInTheDocument();

  await link('SIDEBAR.INFO').click();
  await expect.element(link('IMPRESSUM.TITLE')).toBeVisible();
  expect(page.getByRole('switch').elements()).toEqual([]);

  for (const isOpen of [true, false]) {
    document.activeElement?.dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }),
    );
    await expect.poll(() => document.querySelector('lv-app-menu-panel') !== null).toBe(isOpen);
    if (isOpen) expect(document.activeElement?.textContent.trim()).toBe('SIDEBAR.INFO');
  }
});

it('keeps the focus when the menu is closed that had it', async () => {
  await openScreen('/photobook');
  await link('SIDEBAR.MENU Velmora').click();
  await link('SIDEBAR.SETTINGS').click();
  await link('SIDEBAR.SETTINGS').last().click();
  await expect.element(link('SIDEBAR.SETTINGS')).toBeVisible();
  expect(document.activeElement?.closest('lv-app-menu-panel')).not.toBeNull();
});
