import { inject, Injectable, signal } from '@angular/core';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import { ToastService } from '@/ui/toast/toast-service';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';

export interface CustomColorsArgs {
  readonly color: string;
}

const MOST_COLORS = 20;

/** Keeps a colour for the whole project. That is no step to be undone. */
@Injectable({ providedIn: 'root' })
export class ManualModeCustomColorsAction implements UserAction<CustomColorsArgs> {
  private readonly query = inject(ManualModeQuery);
  private readonly persistor = inject(ManualModePersistor);
  private readonly predefinedColors = inject(PredefinedColors);
  private readonly toastService = inject(ToastService);

  readonly canExecute = signal(true).asReadonly();

  __execute(_event: ManualModeUserActionEvent, args: CustomColorsArgs): void {
    // As backgrounds store it, which are compared with it.
    const color = args.color.toLowerCase();
    const metadata = this.query.metadata();
    const present = [...this.predefinedColors.colors(), ...metadata.customColors];
    if (present.some((each) => each.toLowerCase() === color)) {
      this.toastService.translateAndDisplayMessage('COLORS.MY_COLORS.COLOR_ALREADY_EXISTS');
      return;
    }
    const customColors = [color, ...metadata.customColors].slice(0, MOST_COLORS);
    this.persistor.setMetadata({ ...metadata, customColors });
    this.toastService.translateAndDisplayMessage('COLORS.MY_COLORS.COLOR_ADDED');
  }
}
