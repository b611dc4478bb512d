import { InjectionToken, type Type } from '@angular/core';
import { AddOnType } from './add-on-option-store';
import { RaisedPrintSelectorComponent } from './raised-print-selector';

/** The control that configures each type of add-on. */
export const productAddOnTypeToComponent = new InjectionToken<ReadonlyMap<string, Type<unknown>>>(
  'productAddOnTypeToComponent',
  {
    providedIn: 'root',
    factory: () => new Map([[AddOnType.RaisedPrintAddOn, RaisedPrintSelectorComponent]]),
  },
);
