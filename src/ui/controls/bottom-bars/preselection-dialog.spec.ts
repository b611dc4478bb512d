import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { show } from '../../testing/show';
import { PreselectionDialog } from './preselection-dialog';

const track = vi.fn();

beforeEach(() => {
  const analytics = { trackAndLogEvent: track };
  TestBed.configureTestingModule({
    providers: [{ provide: AnalyticsService, useValue: analytics }],
  });
});

describe('preselection', () => {
  @Component({
    imports: [PreselectionDialog],
    template: `
      <lv-preselection-dialog
        [isManualSelection]="isManual()"
        [showAIOption]="canBeSorted()"
        [minNumberOfPreselectedImages]="10"
        [maxNumberOfPreselectedImages]="100"
        [numberOfPreselectedImages]="count()"
        (continueWithAi)="heard.push('with')"
        (continueWithoutAi)="heard.push('without')"
      />
    `,
  })
  class Owner {
    readonly count = signal(10);
    readonly isManual = signal(false);
    readonly canBeSorted = signal(true);
    readonly heard: string[] = [];
  }

  it('warns outside the recommended range only', async () => {
    const { owner, element, settle } = await show(Owner);
    const warnings = async (count: number, isManual = false) => {
      owner.count.set(count);
      owner.isManual.set(isManual);
      await settle();
      return Array.from(element.querySelectorAll('.warning p'), (text) => text.textContent);
    };
    expect(await warnings(9)).toEqual(['PRE_SELECTION.SELECTION_TOO_LESS']);
    expect(await warnings(10)).toEqual([]);
    expect(await warnings(100, true)).toEqual([]);
    expect(await warnings(101)).toEqual(['PRE_SELECTION.SELECTION_TOO_MUCH']);
    const hint = 'PRE_SELECTION.SELECTION_TOO_MUCH_HINT_';
    expect((await warnings(101, true))[1]?.trim()).toBe(`${hint}MANUAL`);
    owner.canBeSorted.set(false);
    expect((await warnings(101, true))[1]?.trim()).toBe(`${hint}BY_HAND`);
  });

  it('counts each way on before it goes on', async () => {
    const { owner, element } = await show(Owner);
    track.mockImplementation((_marker, event) => owner.heard.push(event as string));
    for (const button of element.querySelectorAll('button')) button.click();
    expect(owner.heard).toEqual(['do_not_sort_out', 'without', 'sort_out', 'with']);
  });
});
