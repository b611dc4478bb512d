import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { page } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { AppRatingService } from '@/core/platform-services/app-rating-service';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';
import { type Situation, startDashboard } from '../testing/start-dashboard';
import { SidebarComponent } from './sidebar';

const rating = { provide: AppRatingService, useValue: {} };
const button = (name: string) => page.getByRole('button', { name, exact: true });
const menu = () => page.getByRole('dialog', { name: 'SIDEBAR.MENU' });

async function openMenu(situation?: Situation) {
  const started = await startDashboard(SidebarComponent, situation);
  TestBed.inject(SidebarPersistor).openSidebar();
  await expect.element(menu()).toBeVisible();
  return started;
}

const entries = () =>
  Array.from(document.querySelectorAll('lv-app-menu lv-sidebar-list-element'), (entry) =>
    entry.textContent.trim().replace('SIDEBAR.', ''),
  );

it.each([
  {
    situation: { platform: 'android', providers: [rating] } as const,
    shown: [
      'PRODUCTS.TITLE',
      'PROJECTS.TITLE',
      'CART',
      'LOGIN',
      'RATE',
      'SETTINGS',
      'HELP',
      'INFO',
    ],
  },
  {
    situation: { platform: 'ios', firstName: '', providers: [rating] } as const,
    shown: [
      'PRODUCTS.TITLE',
      'PROJECTS.TITLE',
      'CART',
      'PROFILE',
      'LOGOUT',
      'SETTINGS',
      'HELP',
      'INFO',
    ],
  },
  {
    situation: { platform: 'web' } as const,
    shown: ['BACK_TO_WEBSITE', 'PROJECTS.TITLE', 'CART', 'LOGIN', 'SETTINGS', 'HELP', 'INFO'],
  },
])('offers $shown', async ({ situation, shown }) => {
  await openMenu(situation);
  expect(entries()).toEqual(shown);
});

it('follows who is signed in, and keeps the focus in its place', async () => {
  await openMenu({ texts: { 'SIDEBAR.LOGGED_ON_TITLE': 'Hallo {{name}}' } });
  await button('SIDEBAR.LOGIN').click();
  await expect.element(page.getByRole('heading', { name: 'Hallo Mara' })).toBeVisible();
  await expect.element(button('SIDEBAR.PROFILE')).toHaveFocus();
  await button('SIDEBAR.LOGOUT').click();
  await expect.element(menu()).not.toBeInTheDocument();
});

it('is closed by a step back, but not while its help lies on top', async () => {
  await openMenu();
  const back = TestBed.inject(DeviceBackService);
  await button('SIDEBAR.HELP').click();
  await button('CONTACT.TITLE').click();
  back.send();
  await expect.element(button('HELP.FAQ.TITLE')).toBeVisible();
  expect(entries()).not.toEqual([]);

  back.send();
  await expect.element(menu()).not.toBeInTheDocument();

  TestBed.inject(SidebarPersistor).openSidebar();
  await expect.element(menu()).toBeVisible();
  back.send();
  await expect.element(menu()).not.toBeInTheDocument();
});

it('does not follow to another screen', async () => {
  await openMenu();
  await TestBed.inject(Router).navigateByUrl('/', { onSameUrlNavigation: 'reload' });
  await expect.element(menu()).not.toBeInTheDocument();
});

it('leads to another country as soon as there is a connection', async () => {
  const { ways, connection } = await openMenu();
  connection.isOnline = false;
  await button('TENANT_SELECTION.TITLE').click();
  const retry = page.getByRole('button', { name: 'Noch einmal versuchen' });
  await retry.click();
  await expect.element(retry).toBeVisible();
  expect(ways).toEqual([]);

  connection.isOnline = true;
  await retry.click();
  await expect.element(menu()).not.toBeInTheDocument();
  expect(ways).toEqual(['redirectToTenantSelection']);
});
