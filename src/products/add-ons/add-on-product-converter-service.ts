import { inject, Injectable } from '@angular/core';
import { unreachable } from '@/core/util/assertions';
import { isDefined } from '@/core/values';
import { haveSameConversionKey } from '@/model/project/conversion-key';
import type { AddOnOption } from '@/model/project/project';
import { MissingAddOnDialog } from '@/ui/dialogs/conversion-dialogs';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';

/** Whether a step goes on after a question to the customer. */
export enum AddOnDialogResult {
  Stop = 0,
  Continue = 1,
}

/** One refusal is enough to stop. */
export function combineAddOnDialogResults(
  results: readonly AddOnDialogResult[],
): AddOnDialogResult {
  return results.includes(AddOnDialogResult.Stop)
    ? AddOnDialogResult.Stop
    : AddOnDialogResult.Continue;
}

/** Takes the chosen add-ons along when a project changes to another product. */
@Injectable({ providedIn: 'root' })
export class AddOnProductConverterService {
  private readonly portalService = inject(PortalService);

  convertSelectedAddonsToNewProduct(
    selected: readonly AddOnOption[],
    offered: readonly AddOnOption[],
  ): AddOnOption[] {
    return selected.map((option) => tryConvertAddOn(option, offered)).filter(isDefined);
  }

  async showWarnings(
    selected: readonly AddOnOption[],
    offered: readonly AddOnOption[],
  ): Promise<AddOnDialogResult> {
    const missing = selected.filter((option) => !tryConvertAddOn(option, offered));
    if (missing.length === 0) return AddOnDialogResult.Continue;
    return this.showMissingAddOnsDialog(missing);
  }

  async showMissingAddOnsDialog(missing: readonly AddOnOption[]): Promise<AddOnDialogResult> {
    const answer = await this.portalService.openDialog(MissingAddOnDialog, missing);
    switch (answer) {
      case DialogResult.Confirm:
        return AddOnDialogResult.Continue;
      case DialogResult.Deny:
      case DialogResult.Cancel:
        return AddOnDialogResult.Stop;
      default:
        return unreachable(answer);
    }
  }
}

function tryConvertAddOn(
  option: AddOnOption,
  offered: readonly AddOnOption[],
): AddOnOption | undefined {
  if (offered.some(({ productKey }) => productKey === option.productKey)) return option;
  return offered.find((other) => haveSameConversionKey(other, option));
}
