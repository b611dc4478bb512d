import { ProductAvailability } from '@/model/project/product';
import type { SavedProjectItem } from './projects-list-product-info-query';

export type ProjectAction = 'open' | 'extend' | 'rename' | 'duplicate' | 'delete' | 'changeFormat';

export interface OfferedAction {
  readonly action: ProjectAction;
  /** The key of its name. */
  readonly label: string;
  readonly isEnabled: boolean;
}

/** What can be done with a saved project, in the order of its menu. */
export function actionsFor({
  preview,
  availability,
  showChangeFormat,
}: SavedProjectItem): readonly OfferedAction[] {
  const isAvailable = availability === ProductAvailability.AVAILABLE && !preview.isDamaged;
  const isGone = availability === ProductAvailability.PERMANENTLY_NOT_AVAILABLE;
  const offered: readonly (OfferedAction | false)[] = [
    { action: 'open', label: 'COMMON.OPEN', isEnabled: isAvailable },
    preview.expirationDate !== undefined && {
      action: 'extend',
      label: 'COMMON.EXTEND_EXPIRATION_DATE',
      isEnabled: !isGone,
    },
    { action: 'rename', label: 'COMMON.RENAME', isEnabled: isAvailable },
    { action: 'duplicate', label: 'COMMON.DUPLICATE', isEnabled: isAvailable },
    { action: 'delete', label: 'COMMON.DELETE', isEnabled: true },
    showChangeFormat && {
      action: 'changeFormat',
      label: 'CHANGE_FORMAT.TITLE',
      isEnabled: isAvailable,
    },
  ];
  return offered.filter((entry) => entry !== false);
}
