import { InjectionToken, type Provider } from '@angular/core';
import type * as v from 'valibot';
import type { StaticResourceId } from '@/core/resource-kinds';

export interface ResourceForm {
  readonly baseId: StaticResourceId;
  readonly form: v.GenericSchema;
}

/** What the documents must hold without which no start ends. */
export const RESOURCE_FORM = new InjectionToken<readonly ResourceForm[]>('RESOURCE_FORM');

/** For whoever reads such a document: one of another form never replaces what is on the device. */
export function provideResourceForm(baseId: StaticResourceId, form: v.GenericSchema): Provider {
  return { provide: RESOURCE_FORM, useValue: { baseId, form }, multi: true };
}
