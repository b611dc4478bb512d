import { Degree, MM } from '@/core/geometry/units';
import { MimeType, ResourceType } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import type { RichTextResource, SimpleTextResource } from '@/model/project/resources';
import type { PageResource } from '@/model/project/stored-project';
import type { StoredRichText, StoredSimpleText } from '@/model/project/stored-resources';

export const simpleTextResourceMapper = {
  toFrontend(
    { id, text, textColor, fontName, rotation }: StoredSimpleText,
    { addOns }: Pick<PageResource, 'addOns'>,
  ): SimpleTextResource {
    return {
      id,
      type: ResourceType.SIMPLE_TEXT_RESOURCE,
      text,
      fontColor: textColor,
      fontFamily: fontName,
      rotation: Degree(rotation),
      isRaisedPrint: addOns.some(({ type }) => type === 'RaisedPrintAddOn'),
    };
  },

  toBackend({
    id,
    text,
    fontColor,
    fontFamily,
    rotation = Degree(0),
  }: SimpleTextResource): StoredSimpleText {
    return {
      id,
      type: 'simpleTextProjectResource',
      mimeType: MimeType.PNG.identifier,
      text,
      fontName: fontFamily,
      textColor: fontColor,
      rotation,
      url: '',
    };
  },
};

export const richTextResourceMapper = {
  toFrontend(
    { id, content, padding }: StoredRichText,
    { framePlacement, layoutObjectIdentifier }: PageResource,
  ): RichTextResource {
    assertDefined(
      framePlacement,
      'this should only be called for uploading, and uploading without placement makes no sense',
    );
    const [width, height] = [MM(framePlacement.width), MM(framePlacement.height)];
    const type = ResourceType.RICH_TEXT_RESOURCE;
    return { id, type, content, width, height, layoutObjectIdentifier, padding };
  },
};
