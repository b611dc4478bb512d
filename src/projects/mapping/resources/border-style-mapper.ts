import { unreachable } from '@/core/util/assertions';
import { type Border, BorderType, noBorder } from '@/model/image-placement';
import type { StoredBorder } from '@/model/project/stored-project';

export const borderStyleMapper = {
  toFrontend(stored: StoredBorder | undefined): Border {
    if (!stored) return noBorder;
    const { type, width, color, bundleId = '' } = stored;
    switch (type) {
      case 'NONE':
        return { type: BorderType.NONE, width, color };
      case 'SIMPLE':
        return { type: BorderType.SIMPLE, width, color };
      case 'COMPLEX':
        return { type: BorderType.COMPLEX, width, color, borderBundleId: bundleId };
      default:
        return unreachable(type);
    }
  },

  toBackend(border: Border): StoredBorder {
    const { type, width, color } = border;
    return type === BorderType.COMPLEX
      ? { type, width, color, bundleId: border.borderBundleId }
      : { type, width, color };
  },
};
