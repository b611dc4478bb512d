import { omit } from 'es-toolkit';
import type { ProjectModel } from '../../projects/project-model.ts';

const earlierVersion = 6;

/** The project as an application of those days stored it: fonts by their names, raised print as a mark. */
export function inEarlierVersion(project: ProjectModel): ProjectModel {
  const layoutSettings = project['layoutSettings'] as { readonly fontName: string };
  return {
    ...(omit(project, ['fileVersions', 'customColors', 'productDataVersion']) as ProjectModel),
    modelVersion: earlierVersion,
    warnings: [
      {
        type: 'resource',
        resourceId: project.pageResources?.[0]?.id,
        warningTypeCode: 'RESOLUTION_TOO_LOW',
      },
    ],
    layoutSettings: { ...layoutSettings, fontName: earlierFontName(layoutSettings.fontName) },
    resources: project.resources.map((resource) =>
      'fontName' in resource
        ? { ...resource, fontName: earlierFontName(String(resource['fontName'])) }
        : resource,
    ),
    pageResources: project.pageResources?.map(
      ({ addOns, layoutObjectIdentifier: _spine, ...place }) => ({
        ...place,
        isRaisedPrint: Array.isArray(addOns) && addOns.length > 0,
      }),
    ),
  };
}

const earlierFontName = (id: string) => `'${id.replace('lv-', '')}', sans-serif`;
