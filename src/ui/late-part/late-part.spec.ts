import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { LatePart } from './late-part';

@Component({ template: 'Designer' })
class Designer {}

it('tells that its code did not come, and shows the part as soon as another try brings it', async () => {
  const handleError = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: ErrorHandler, useValue: { handleError } }],
  });
  const lost = new TypeError('Failed to fetch dynamically imported module');
  const load = vi.fn().mockRejectedValueOnce(lost).mockResolvedValue(Designer);
  const fixture = TestBed.createComponent(LatePart);
  const leave = vi.fn();
  fixture.componentRef.setInput('leave', leave);
  fixture.componentRef.setInput('load', load);
  await expect.element(page.getByText('Keine Internetverbindung')).toBeVisible();
  expect(leave).toHaveBeenCalledOnce();
  expect(handleError).toHaveBeenCalledExactlyOnceWith(lost);
  await page.getByRole('button').click();
  await expect.element(page.getByText('Designer')).toBeVisible();
});
