import { expect, type Page } from '@playwright/test';

export const phone = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

/** The first start brings everything from the shop, which takes a while on a busy machine. */
export async function enterShop(page: Page, country: string): Promise<void> {
  await page.goto('/');
  await page.getByRole('button', { name: country }).click();
  await page.getByRole('button', { name: /^(Alles erlauben|Povolit vše|Povoliť všetko)$/ }).click();
  await expect(page.locator('lv-category-selection-page')).toBeVisible({ timeout: 180_000 });
}
