import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { StaticResourceService } from '@/resources/static-resource-service';
import { addTexts } from '@/ui/playground/playground-texts';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { FtusAnswer } from '@/ui/user-support/ftus-step-component';
import { GenericFtusOverviewBleed } from './overview-bleed';

describe('the help about trimmed edges', () => {
  beforeEach(() => {
    const getResourceUrl = async (id: string) => `data:,${id}`;
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService({ lang: 'de' }),
        { provide: StaticResourceService, useValue: { getResourceUrl } },
      ],
    });
  });

  it('explains with a link to more, and is over when it was understood', async () => {
    addTexts(TestBed.inject(TranslateService));
    const fixture = TestBed.createComponent(GenericFtusOverviewBleed);
    const infoDescriptionKey = 'BLEED.MORE.DESCRIPTION';
    const bleedImageResource = 'trimmed-edges';
    fixture.componentInstance.initFtusComponent({
      key: 'bleed',
      type: 'BLEED',
      finishType: 'EXPLICIT',
      screenSize: 'ALL',
      descriptionKey: '',
      infoDescriptionKey,
      bleedImageResource,
    });
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    expect(element.querySelector('img')?.src).toBe('data:,trimmed-edges');
    expect(await accessibilityFaultsIn(element)).toEqual([]);
    const covered = document.body.appendChild(document.createElement('button'));
    onTestFinished(() => covered.remove());
    await userEvent.keyboard('{Tab}{Tab}');
    expect(document.activeElement).not.toBe(covered);

    const router = TestBed.inject(Router);
    vi.spyOn(router, 'url', 'get').mockReturnValue('/photobook/pages?x=1');
    const navigate = vi.spyOn(router, 'navigate').mockResolvedValue(true);
    await page.getByRole('button', { name: 'Warum ist das so?' }).click();
    expect(navigate).toHaveBeenCalledWith(['photobook', 'bleed-info'], {
      queryParams: { descriptionKey: infoDescriptionKey },
    });
    await page.getByRole('button', { name: 'Alles klar' }).click();
    await expect(fixture.componentInstance.response()).resolves.toBe(FtusAnswer.NEXT);
  });
});
