import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { page } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { APP_PLUGIN } from '@/platform/device/app-plugin';
import { ProductCategoryRepository } from '@/products/catalogue/product-category-repository';
import { newCategory } from '@/products/testing/catalogue-fixture';
import { WhatsNewService } from '../whats-new/whats-new-service';
import { startDashboard } from '../testing/start-dashboard';
import { DashboardComponent } from './dashboard';

const goOneCategoryUp = vi.fn();

@Component({ template: '' })
class CategoryPage {
  constructor() {
    inject(DeviceBackService).registerScreenCallback(goOneCategoryUp);
  }
}

afterAll(() => page.viewport(1440, 900));

it.each([
  { width: 390, address: '/projects', closes: 1, goesUp: 0 },
  { width: 1440, address: '/projects', closes: 0, goesUp: 0 },
  { width: 1440, address: '/category', closes: 0, goesUp: 1 },
])('a step back: %o', async ({ width, address, closes, goesUp }) => {
  goOneCategoryUp.mockReset();
  await page.viewport(width, 900);
  const exitApp = vi.fn();
  const showWhatsNewDialogIfNeeded = vi.fn();
  const getRootCategory = () => newCategory('Root');
  const children = [
    { path: 'category', component: CategoryPage },
    { path: 'projects', children: [] },
  ];
  await startDashboard(null, {
    routes: [{ path: '', component: DashboardComponent, children }],
    providers: [
      { provide: APP_PLUGIN, useValue: { exitApp } },
      { provide: WhatsNewService, useValue: { showWhatsNewDialogIfNeeded } },
      { provide: ProductCategoryRepository, useValue: { getRootCategory } },
    ],
  });
  await TestBed.inject(Router).navigateByUrl(address);
  await expect.poll(() => showWhatsNewDialogIfNeeded.mock.calls.length).toBe(1);

  TestBed.inject(DeviceBackService).send();
  expect(exitApp).toHaveBeenCalledTimes(closes);
  expect(goOneCategoryUp).toHaveBeenCalledTimes(goesUp);
});
