import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { StaticResourceService } from '@/resources/static-resource-service';
import { PortalService } from '@/ui/portal/portal-service';
import { startDashboard } from '../testing/start-dashboard';
import { OnboardingDialogComponent } from './onboarding-dialog';

const EMPTY_PICTURE = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>';
const getResourceUrl = async (id: string) => `${EMPTY_PICTURE}#${id}`;
const shown = () => page.getByRole('heading').element().textContent;

function swipe(distance: number): void {
  const area = document.querySelector('lv-onboarding-dialog section');
  const finger = { pointerType: 'touch', isPrimary: true };
  area?.dispatchEvent(new PointerEvent('pointerdown', { ...finger, clientX: 200 }));
  area?.dispatchEvent(new PointerEvent('pointerup', { ...finger, clientX: 200 + distance }));
}

afterEach(() => void vi.useRealTimers());

it('turns the slides that have texts, until a swipe takes over', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const texts = {
    'ONBOARDING.1.TITLE': 'One',
    'ONBOARDING.2.TITLE': 'Two',
    'ONBOARDING.4.TITLE': 'Four',
  };
  const providers = [{ provide: StaticResourceService, useValue: { getResourceUrl } }];
  await startDashboard(null, { texts, providers });
  const closed = TestBed.inject(PortalService).openDialog(OnboardingDialogComponent);
  await expect.poll(shown).toBe('One');

  vi.advanceTimersByTime(4000);
  await expect.poll(shown).toBe('Two');
  swipe(-80);
  await expect.poll(shown).toBe('Four');
  expect(document.querySelector('img')?.src).toContain('#onboarding-4');

  vi.advanceTimersByTime(20_000);
  swipe(-80);
  await expect.poll(shown).toBe('One');
  swipe(80);
  await expect.poll(shown).toBe('Four');
  await page.getByRole('button', { name: 'ONBOARDING.NEXT' }).click();
  await closed;
});
