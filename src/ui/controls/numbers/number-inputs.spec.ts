import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { InputCount } from './input-count';
import { InputNumberV2 } from './input-number-v2';
import { InputNumberV3 } from './input-number-v3';
import type { OutOfBounds } from './number-input';

/** Passes the value back, as the screens do, and remembers all that it heard. */
@Component({
  imports: [InputCount, InputNumberV2, InputNumberV3],
  template: `
    @switch (kind()) {
      @case ('count') {
        <lv-input-count
          [min]="min()"
          [max]="max()"
          [disabled]="disabled()"
          [hideValue]="hideValue()"
          [value]="value()"
          (valueChange)="take($event)"
        />
      }
      @case ('v2') {
        <lv-input-number-v2
          [min]="min()"
          [max]="max()"
          [disableOnOutOfBounds]="disableAtLimits()"
          [value]="value()"
          (valueChange)="take($event)"
          (outOfBounds)="reports.push($event)"
        />
      }
      @case ('v3') {
        <lv-input-number-v3
          [min]="min()"
          [max]="max()"
          [allowCommaValues]="decimals()"
          [allowNegativeValues]="negatives()"
          [value]="value()"
          (valueChange)="take($event)"
          (outOfBounds)="reports.push($event)"
        />
      }
    }
  `,
})
class Owner {
  readonly kind = signal<'count' | 'v2' | 'v3'>('count');
  readonly min = signal(1);
  readonly max = signal(200);
  readonly value = signal(5);
  readonly disabled = signal(false);
  readonly hideValue = signal(false);
  readonly disableAtLimits = signal(true);
  readonly decimals = signal(false);
  readonly negatives = signal(false);
  readonly heard: number[] = [];
  readonly reports: OutOfBounds[] = [];

  take(value: number): void {
    this.heard.push(value);
    this.value.set(value);
  }
}

async function show(prepare: (owner: Owner) => void) {
  const fixture = TestBed.createComponent(Owner);
  const owner = fixture.componentInstance;
  prepare(owner);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const buttons = () => Array.from(element.querySelectorAll('button'));
  return {
    owner,
    element,
    buttons,
    field: () => element.querySelector('input') as HTMLInputElement,
    settle: () => fixture.whenStable(),
  };
}

/** Types over what stands in the field, key by key. */
async function type(field: HTMLInputElement, text: string): Promise<void> {
  field.focus();
  field.select();
  await userEvent.keyboard('{Backspace}');
  if (text) await userEvent.keyboard(text);
}

describe('number inputs', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
  });

  it('count up to the limits and no further', async () => {
    const { owner, buttons, settle } = await show(({ max }) => max.set(6));
    const [minus, , plus] = buttons();
    await userEvent.click(plus as HTMLElement);
    await settle();
    expect(owner.heard).toEqual([6]);
    expect(plus).toHaveProperty('disabled', true);
    const spoken = () => document.querySelector('body > [aria-live]')?.textContent;
    await expect.poll(spoken).toBe('6');
    await userEvent.click(minus as HTMLElement);
    expect(owner.heard).toEqual([6, 5]);
  });

  it.each(['count', 'v2', 'v3'] as const)(
    'count two presses before a drawing: %s',
    async (kind) => {
      const { owner, buttons } = await show((shown) => shown.kind.set(kind));
      const plus = buttons().at(-1);
      plus?.click();
      plus?.click();
      expect(owner.heard).toEqual([6, 7]);
    },
  );

  it.each(['count', 'v3'] as const)('count on from what the owner has kept: %s', async (kind) => {
    const { owner, buttons, settle } = await show((shown) => shown.kind.set(kind));
    const plus = buttons().at(-1);
    plus?.click();
    owner.value.set(5);
    await settle();
    plus?.click();
    expect(owner.heard).toEqual([6, 6]);
  });

  it('lead a count below the minimum back into the limits', async () => {
    const { owner, buttons } = await show(({ value }) => value.set(0));
    await userEvent.click(buttons()[0] as HTMLElement);
    expect(owner.heard).toEqual([1]);
  });

  it('hide a count that is not common, and show none while disabled', async () => {
    const { owner, element, buttons, settle } = await show(({ hideValue }) => hideValue.set(true));
    expect(buttons()[1]?.textContent.trim()).toBe('-');
    owner.hideValue.set(false);
    owner.disabled.set(true);
    await settle();
    expect(buttons()[1]?.textContent.trim()).toBe('0');
    expect(element.querySelectorAll('button:disabled')).toHaveLength(3);
  });

  it.each([
    { typed: '250', heard: [200], reports: [{ min: 1, max: 200, value: 250 }] },
    { typed: '', heard: [1], reports: [] },
    { typed: '1a2-3', heard: [123], reports: [] },
    { typed: '1.000', heard: [200], reports: [{ min: 1, max: 200, value: 1000 }] },
  ])('a whole number typed as "$typed" is heard as $heard', async ({ typed, heard, reports }) => {
    const { owner, field } = await show(({ kind }) => kind.set('v2'));
    await type(field(), typed);
    expect(owner.heard).toEqual([]);
    await userEvent.keyboard('{Enter}');
    expect(owner.heard).toEqual(heard);
    expect(owner.reports).toEqual(reports);
  });

  it.each([
    { pasted: '36 px', value: 36 },
    { pasted: 'ca. 1 000 mm', value: 1000 },
    { pasted: 'Fjord', value: 5 },
  ])('"$pasted" is pasted as $value', async ({ pasted: data, value }) => {
    const { owner, field } = await show(({ kind, max }) => {
      kind.set('v2');
      max.set(2000);
    });
    field().focus();
    field().select();
    const paste = { inputType: 'insertFromPaste', data, cancelable: true };
    expect(field().dispatchEvent(new InputEvent('beforeinput', paste))).toBe(false);
    await userEvent.keyboard('{Enter}');
    expect(owner.value()).toBe(value);
  });

  it('report a step over the limit where the button stays in use', async () => {
    const { owner, buttons } = await show((shown) => {
      shown.kind.set('v2');
      shown.value.set(200);
      shown.disableAtLimits.set(false);
    });
    await userEvent.click(buttons()[1] as HTMLElement);
    expect(owner.reports).toEqual([{ min: 1, max: 200, value: 201 }]);
    expect(owner.heard).toEqual([200]);
  });

  it('show a decimal number with the comma of our countries and let the owner follow', async () => {
    const { owner, field, settle } = await show((shown) => {
      shown.kind.set('v3');
      shown.decimals.set(true);
    });
    await type(field(), '12,05');
    expect(owner.heard).toEqual([1, 12, 12, 12, 12.05]);
    await userEvent.keyboard('{Enter}');
    await settle();
    expect(field().value).toBe('12,05');
  });

  it.each([
    { typed: '-3', negatives: true, decimals: false, value: -3 },
    { typed: '-3', negatives: false, decimals: false, value: 3 },
    { typed: '4.5', negatives: false, decimals: false, value: 45 },
    { typed: '-0.5', negatives: true, decimals: true, value: -0.5 },
  ])('"$typed" becomes $value', async ({ typed, negatives, decimals, value }) => {
    const { owner, field } = await show((shown) => {
      shown.kind.set('v3');
      shown.min.set(-10);
      shown.negatives.set(negatives);
      shown.decimals.set(decimals);
    });
    await type(field(), typed);
    await userEvent.keyboard('{Enter}');
    expect(owner.value()).toBe(value);
  });

  it('bring the last number back when a field is left empty', async () => {
    const { owner, field, settle } = await show(({ kind }) => kind.set('v3'));
    await type(field(), '');
    await userEvent.keyboard('{Enter}');
    await settle();
    expect(field().value).toBe('5');
    expect(owner.reports).toEqual([]);
  });
});
