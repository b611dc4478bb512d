import { type Provider, signal } from '@angular/core';
import {
  CloudSaveAction,
  DefaultSaveAction,
  LocalSaveAsAction,
} from '../lifecycle/saving/save-actions';
import { ManualModeShoppingCartAction } from '../lifecycle/saving/shopping-cart-action';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';

const saving = { canExecute: signal(false), willSaveAsCloudProject: signal(false) };

/** For screens that offer, among other things, what needs a shop and its fonts. */
export const withoutShop: readonly Provider[] = [
  { provide: DefaultSaveAction, useValue: saving },
  { provide: CloudSaveAction, useValue: saving },
  { provide: LocalSaveAsAction, useValue: saving },
  { provide: ManualModeShoppingCartAction, useValue: {} },
  { provide: ManualModeRichTextNormalizerActions, useValue: {} },
];
