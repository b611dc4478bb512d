import { inject, Injectable, signal } from '@angular/core';
import type { ManualModeNode, TextNode } from '@/canvas/document/manual-mode-node';
import { isRaisedTextNode, isTextNode } from '@/canvas/document/node-kinds';
import { pageOfNode } from '@/canvas/document/page-nodes';
import {
  type DefaultTextSettings,
  MAX_RICH_TEXT_FONT_SIZE,
  MIN_RICH_TEXT_FONT_SIZE,
} from '@/canvas/rich-text/default-text-settings';
import {
  clampFontSizes,
  collectFontsAndSizes,
  composeNodeNormalizers,
  fillLineHeights,
  inheritLineHeights,
  normalizeColors,
  normalizeRichTextHtml,
  parseRichText,
  replaceUnsupportedFonts,
  type RichTextNormalizer,
  stripStyleForUnsupportedFonts,
} from '@/canvas/rich-text/document/rich-text';
import { isDocumentEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { PX } from '@/core/geometry/units';
import { RecordMap } from '@/core/state/record-map';
import { AddOnType } from '@/products/add-ons/add-on-option-store';
import type { AddOnOptionReference } from '@/products/catalogue/catalogue-model';
import type { ProductData } from '@/products/catalogue/product-data';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import type { FontMetadata } from '@/resources/fonts/font-metadata-store';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import type { ManualModeDocument } from '../document/state';
import { MissingFontsDialog } from './missing-fonts-dialog';
import { UnsupportedFontStylesDialog } from './unsupported-font-styles-dialog';

type ProductAddOns = Pick<ProductData, 'addOns'>;

/** What decides how a text has to look. */
export interface TextRules {
  readonly product: ProductAddOns | undefined;
  /** Those that the customer can use. */
  readonly fonts: readonly FontMetadata[];
  readonly settings: DefaultTextSettings;
}

export interface MissingFontsAndChangedStyles {
  /** By their ids. */
  readonly missingFonts: readonly string[];
  readonly changedStyleNodes: readonly TextNode[];
  /** New texts would be set in a font that is missing. */
  readonly textFeatureFontMissing: boolean;
}

export interface NormalizationChoice {
  readonly continueNormalization: boolean;
  readonly replaceMissingFontsWith?: FontMetadata | undefined;
  readonly missingFonts: readonly string[];
  readonly textFeatureFontMissing: boolean;
}

const notationOnly = composeNodeNormalizers(normalizeColors, inheritLineHeights);

/** The text as it looks, in the notation that normalized ones have. */
export function inUsualNotation(content: string): string {
  return normalizeRichTextHtml(content, notationOnly);
}

/** Brings texts into a form that can be edited and printed now, whoever wrote them and when. */
@Injectable({ providedIn: 'root' })
export class ManualModeRichTextNormalizerService {
  private readonly portalService = inject(PortalService);
  private readonly fontMetadataQuery = inject(FontMetadataQuery);

  /** The range of a raised print is given for those texts that are printed so. */
  normalizerFrom(
    { fonts, settings }: Pick<TextRules, 'fonts' | 'settings'>,
    raisedPrint?: Pick<AddOnOptionReference, 'minFontSize' | 'maxFontSize'>,
  ): RichTextNormalizer {
    const idsOf = (list: readonly FontMetadata[]) => new Set(list.map(({ id }) => id));
    const bold = idsOf(fonts.filter(({ boldEnabled }) => boldEnabled));
    const italic = idsOf(fonts.filter(({ italicEnabled }) => italicEnabled));
    const range = {
      min: PX(raisedPrint?.minFontSize ?? MIN_RICH_TEXT_FONT_SIZE),
      max: PX(raisedPrint?.maxFontSize ?? MAX_RICH_TEXT_FONT_SIZE),
    };
    const normalize = composeNodeNormalizers(
      clampFontSizes(range, settings.fontSize),
      replaceUnsupportedFonts(idsOf(fonts), settings.fontFamily),
      normalizeColors,
      fillLineHeights(fonts),
    );
    const stripStyles = composeNodeNormalizers(
      stripStyleForUnsupportedFonts('bold', bold),
      stripStyleForUnsupportedFonts('italic', italic),
    );
    return (document) => stripStyles(normalize(document));
  }

  /** A text as it is stored, edited and printed. */
  normalizedContent(node: TextNode, rules: TextRules): string {
    const isRaised = isRaisedTextNode(node);
    const raisedPrint = isRaised ? this.getRaisedPrintAddOnOptionRef(rules.product) : undefined;
    return normalizeRichTextHtml(node.custom.content, this.normalizerFrom(rules, raisedPrint));
  }

  /** Stays the same node when nothing but the notation would change. */
  normalizedRichTextNode<Node extends TextNode>(node: Node, rules: TextRules): Node {
    const normalized = this.normalizedContent(node, rules);
    if (normalized === inUsualNotation(node.custom.content)) return node;
    return { ...node, custom: { ...node.custom, content: normalized } };
  }

  normalizeRichText(document: ManualModeDocument, rules: TextRules) {
    const changed = [...document.nodes.values()].filter(isTextNode).flatMap((node) => {
      const normalized = this.normalizedRichTextNode(node, rules);
      return normalized === node ? [] : [[node.id, normalized] as const];
    });
    if (changed.length === 0) return { normalizedState: document, isChanged: false };
    const nodes = RecordMap.from<ManualModeNode>(document.nodes).with(changed);
    return { normalizedState: { ...document, nodes }, isChanged: true };
  }

  getRaisedPrintAddOnOptionRef(
    product: ProductAddOns | undefined,
  ): AddOnOptionReference | undefined {
    return product?.addOns.find(({ type }) => type === AddOnType.RaisedPrintAddOn)?.options[0];
  }

  getMissingFontsAndChangedStyles(
    nodes: Iterable<ManualModeNode>,
    rules: TextRules,
  ): MissingFontsAndChangedStyles {
    const { fontFamily } = rules.settings;
    const textFeatureFontMissing = !rules.fonts.some(({ id }) => id === fontFamily);
    const missingFonts = new Set(textFeatureFontMissing ? [fontFamily] : []);
    const changedStyleNodes = [...nodes].filter(isTextNode).filter((node) => {
      const normalized = this.normalizedRichTextNode(node, rules);
      if (normalized === node) return false;
      const kept = fontFamiliesOfNode(normalized);
      const lost = [...fontFamiliesOfNode(node)].filter((family) => !kept.has(family));
      for (const family of lost) missingFonts.add(family);
      // Nobody sees how an empty text changes.
      return lost.length === 0 && !isDocumentEmpty(parseRichText(node.custom.content));
    });
    return { missingFonts: [...missingFonts], changedStyleNodes, textFeatureFontMissing };
  }

  /** Asks the customer before the texts of a project are changed. */
  async promptRichTextNormalization(
    document: ManualModeDocument,
    product: ProductData | undefined,
    settings: DefaultTextSettings,
  ): Promise<NormalizationChoice> {
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const fonts = this.enabledFonts(document);
    const rules = { product, fonts, settings };
    const { changedStyleNodes, ...missing } = this.getMissingFontsAndChangedStyles(
      document.nodes.values(),
      rules,
    );
    let replaceMissingFontsWith: FontMetadata | undefined;
    if (missing.missingFonts.length > 0) {
      replaceMissingFontsWith = await this.portalService.openDialog(MissingFontsDialog, {
        missingFonts: missing.missingFonts,
        fontsMetadata: fonts,
        defaultFontFamilyId: settings.fontFamily,
      });
      if (!replaceMissingFontsWith) return { ...missing, continueNormalization: false };
    }
    const continueNormalization =
      changedStyleNodes.length === 0 ||
      (await this.acceptsStyles(document, product, changedStyleNodes));
    return { ...missing, continueNormalization, replaceMissingFontsWith };
  }

  enabledFonts({ app }: ManualModeDocument): readonly FontMetadata[] {
    const features = signal(app.metadata.enabledFeatures);
    return this.fontMetadataQuery.featureAwareEnabledFontMetadata(features)();
  }

  private async acceptsStyles(
    document: ManualModeDocument,
    product: ProductData | undefined,
    changed: readonly TextNode[],
  ): Promise<boolean> {
    const nodesWithPage = changed.flatMap((node) => {
      const page = pageOfNode(document.nodes, node.id);
      return page ? [{ node, page }] : [];
    });
    const answer = await this.portalService.openDialog(UnsupportedFontStylesDialog, {
      document,
      product,
      nodesWithPage,
    });
    return answer === DialogResult.Confirm;
  }
}

export function fontFamiliesOfNode({ custom }: TextNode): ReadonlySet<string> {
  return collectFontsAndSizes(parseRichText(custom.content)).fontFamilies;
}
