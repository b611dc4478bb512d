import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

/** Draws a small screen that owns the control under test. Its texts are their keys. */
export async function show<Owner>(owner: new () => Owner) {
  TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
  const fixture = TestBed.createComponent(owner);
  await fixture.whenStable();
  return {
    owner: fixture.componentInstance,
    element: fixture.nativeElement as HTMLElement,
    settle: () => fixture.whenStable(),
  };
}
