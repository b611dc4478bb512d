import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { OpenProjectHolder } from '@/projects/current-project/open-project-holder';
import { PortalService } from '@/ui/portal/portal-service';
import { startDashboard } from '../testing/start-dashboard';
import { ContactComponent } from './contact';
import { LegalInformationComponent } from './legal-information';
import { UserStatisticsComponent } from './user-statistics';

it.each([
  ['web', ['USER_STATISTICS.COOKIE_SETTINGS.TITLE'], 0],
  ['ios', ['USER_STATISTICS.USER_TRACKING_IOS_REDIRECT.TITLE'], 0],
  ['android', [], 2],
] as const)(
  'lets customers on %s decide where that platform does',
  async (platform, rows, count) => {
    await startDashboard(UserStatisticsComponent, { platform });
    const shown = page
      .getByRole('button')
      .elements()
      .map((row) => row.textContent.trim());
    expect(shown).toEqual(['PRIVACY_STATEMENT.TITLE', ...rows]);
    expect(page.getByRole('switch').elements()).toHaveLength(count);
  },
);

it('switches each consent by itself', async () => {
  const { consent } = await startDashboard(UserStatisticsComponent);
  await page.getByText('USER_STATISTICS.CRASHLYTICS.LABEL').click();
  await expect.element(page.getByRole('switch', { name: /CRASHLYTICS/ })).toBeChecked();
  await page.getByText('USER_STATISTICS.ANALYTICS.LABEL').click();
  expect([consent.analytics(), consent.crashReports()]).toEqual([false, true]);
});

it('shows only the ways of contact that a country has', async () => {
  const texts = {
    'CONTACT.PHONE': '',
    'CONTACT.MAIL': 'a@shop.example',
    'CONTACT.WEB': 'https://w',
  };
  const { ways } = await startDashboard(null, {
    texts: { ...texts, 'CONTACT.HOMEPAGE': 'https://h' },
  });
  void TestBed.inject(PortalService).openDialog(ContactComponent);
  await expect.element(page.getByRole('button', { name: 'https://h' })).toBeVisible();
  const rows = page.getByRole('main').getByRole('button');
  expect(rows.elements().map((row) => row.textContent.trim())).toEqual([
    'a@shop.example',
    'CONTACT.WEB_LABEL',
    'https://h',
  ]);
  await page.getByRole('button', { name: 'CONTACT.WEB_LABEL' }).click();
  expect(ways).toEqual(['redirectToExternalUrlOutsideApp https://w']);
});

it('lays the licences over an open project, one step back from it', async () => {
  const { ways } = await startDashboard(LegalInformationComponent);
  const licences = page.getByRole('button', { name: 'LICENSE_INFOS.TITLE' });
  await licences.click();
  expect(ways).toEqual(['redirectToLicenseInfo']);

  const record = { kind: 'book', projectId: 'diary' } as const;
  vi.spyOn(TestBed.inject(OpenProjectHolder), 'record', 'get').mockReturnValue(record);
  await licences.click();
  await page.getByRole('button', { name: 'OFL' }).first().click();
  await expect.element(page.getByRole('heading', { level: 2 })).toBeVisible();
  const back = TestBed.inject(DeviceBackService);
  back.send();
  await expect.element(page.getByRole('button', { name: 'OFL' }).first()).toBeVisible();
  back.send();
  await expect.element(licences).toBeVisible();
  expect(ways).toEqual(['redirectToLicenseInfo']);
});
