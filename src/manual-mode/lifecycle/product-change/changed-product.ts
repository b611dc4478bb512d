import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import {
  composeNodeNormalizers,
  normalizeRichTextHtml,
  scaleFontSizes,
} from '@/canvas/rich-text/document/rich-text-normalizers';
import type { GrowingBox } from '@/canvas/rich-text/layout/growing-box';
import { stretchedBy } from '@/canvas/tools/transform/placement';
import type { Size } from '@/core/geometry/geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { placedAt, withNodes } from '../../document/node-changes';
import type { ManualModeDocument } from '../../document/state';
import {
  initializeSmartLayoutPageSettings,
  type SmartLayoutSettings,
} from '../../smart-layout/smart-layout-settings';
import { withContent } from '../../texts/rich-text-query';

/** On a larger poster a headline stays one. */
export function withScaledLetters(before: NodeMap, after: NodeMap): NodeMap {
  const areaOf = ({ width, height }: Size) => width * height;
  const scaled = [...after.values()].filter(isRichTextNode).flatMap((text) => {
    const old = before.get(text.id)?.common.position;
    if (!old || old === text.common.position) return [];
    const growth = Math.sqrt(areaOf(text.common.position) / areaOf(old));
    const scale = composeNodeNormalizers(scaleFontSizes(growth));
    return [withContent(text, normalizeRichTextHtml(text.custom.content, scale))];
  });
  return withNodes(after, scaled);
}

/** Letters keep their size on a lower page, so their box must not become too low for them. */
export async function withWholeTexts(
  before: NodeMap,
  after: NodeMap,
  growingBox: Pick<GrowingBox, 'wholeHeight'>,
): Promise<NodeMap> {
  const resized = [...after.values()].filter(isRichTextNode).filter(({ id, common }) => {
    const old = before.get(id)?.common.position;
    return old !== undefined && old !== common.position;
  });
  const whole = resized.map(async (text) => {
    const { content } = text.custom;
    const { position } = text.common;
    const height = await growingBox.wholeHeight({ ...position, content });
    const growth = { x: 1, y: height / position.height };
    return placedAt(text, stretchedBy(text.common, { x: 0, y: 1 }, growth).position);
  });
  return withNodes(after, await Promise.all(whole));
}

/** What was laid out by itself goes on to be. */
export function keptSmartLayout(
  { nodes, app }: ManualModeDocument,
  product: ProductData,
): SmartLayoutSettings {
  const { smartLayout = {} } = app.metadata.featureData;
  return initializeSmartLayoutPageSettings(app.pages, nodes, product, ({ pageId, placement }) =>
    Boolean(
      smartLayout[pageId]?.some(
        ({ regionDistinctionType, enabled }) => enabled && regionDistinctionType === placement,
      ),
    ),
  );
}
