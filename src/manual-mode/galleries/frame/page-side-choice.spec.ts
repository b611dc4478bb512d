import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ManualModeQuery } from '../../document/query';
import { PageSideChoice } from './page-side-choice';

const texts = { Full: 'whole page', Left: 'left page', Right: 'right page' };

function show(inputs: Readonly<Record<string, unknown>>) {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ManualModeQuery, useValue: { isPhotobookProduct: () => true } },
    ],
  });
  const fixture = TestBed.createComponent(PageSideChoice);
  for (const [name, value] of Object.entries({ name: 'Linen', texts, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  return { choice: fixture.componentInstance, buttons: [...element.querySelectorAll('button')] };
}

it('is chosen for one half of the page or for all of it', () => {
  const { choice, buttons } = show({ sides: ['Left', 'Right', 'Full'] });
  const chosen: string[] = [];
  choice.chosen.subscribe((side) => chosen.push(side));
  for (const button of buttons) button.click();
  expect(chosen).toEqual(['Left', 'Right', 'Full']);
  expect(buttons.map((button) => button.ariaLabel)).toEqual([
    'left page: Linen',
    'right page: Linen',
    'whole page: Linen',
  ]);
});

it('tells which parts have it already only where that is known', () => {
  const sides = ['Left', 'Right'];
  const pressed = (usedSides?: readonly string[]) => {
    TestBed.resetTestingModule();
    return show({ sides, usedSides }).buttons.map((button) => button.ariaPressed);
  };
  expect(pressed(['Left'])).toEqual(['true', 'false']);
  expect(pressed()).toEqual([null, null]);
});
