import { assertDefined } from '@/core/util/assertions';
import { PROJECT_MODEL_VERSION } from '@/model/project/project-kinds';
import type { ProjectModel } from '@/model/project/stored-project';
import { contentOfProject } from './testing/content-of-project';
import { migrateProject, products } from './testing/migrate-project';

type ProjectFile = Pick<ProjectModel, 'productKey' | 'productVariantKey'>;

async function readFile(version: number): Promise<ProjectFile> {
  const { default: file } = (await import(`./testing/old-projects/version-${version}.json`)) as {
    default: ProjectFile;
  };
  return file;
}

describe('a project file of version', () => {
  it.each<[number, string, readonly string[]]>([
    [
      4,
      'Sommer am Hafen',
      ['"Sommer am Hafen" in raised lv-GreatVibes, "2016" in lv-Roboto', 'boats.jpg'],
    ],
    [5, 'Abzüge für Tante Mia', ['2 of cake.jpg, 152 x 102', '1 of dog.jpg, 152 x 102']],
    [6, 'Unser Garten', ['"Unser Garten" in lv-OpenSans', 'roses.jpg']],
    [7, 'Leuchtturm', ['tower.jpg, #f2d9a8 Full']],
    [8, 'Familienkalender', ['snow.jpg, JANUARY in classic.svg']],
    [9, 'Zwei Farben', ['ferry.jpg, #2a6f7f Right, #f6c945 Left']],
    [10, 'Wiesenblumen', ['#fbe3e4 Right, #dfeccf Left, "Wiesenblumen"']],
    [11, 'Unterwegs', ['kraft-paper Full, road.jpg']],
    [12, 'Winter in den Bergen', ['"Winter in den Bergen" in raised lv-Lora', 'hut.jpg']],
    [13, 'Blumenjahr', ['tulip.jpg, FEBRUARY in classic.svg']],
    [14, 'Geburtstag', ['#fffaf0 Full, "Alles Gute, Jonas!"']],
    [15, 'Abzüge vom Fest', ['3 of band.jpg, 152 x 102']],
    [16, 'Einladung', ['#fffaf0 Full, "Wir feiern!"']],
    [17, 'Radtour', ['bridge.jpg']],
    [18, 'Speisekarte', ['#fffaf0 Full, "SuppeStrudel"']],
    [19, 'Wanderjahr', ['peak.jpg, MARCH in classic.svg']],
    [20, 'Danke', ['#fffaf0 Full, "Danke!"']],
    [21, 'Abzüge vom Telefon', ['1 of lake.heic, 152 x 102']],
    [22, 'Willkommen', ['#fffaf0 Full, "Willkommen"']],
  ])('%i opens and shows what it held: %s', async (version, name, content) => {
    const file = await readFile(version);
    const { project } = await migrateProject(file);
    const product = products.find(({ key }) => key === file.productKey);
    assertDefined(product);
    // Whether these can still be had is asked before anything else.
    expect(project.productKey).toBe(file.productKey);
    expect(project.productVariantKey).toBe(file.productVariantKey);
    expect(project.modelVersion).toBe(PROJECT_MODEL_VERSION);
    expect([project.name, ...contentOfProject(project, product)]).toEqual([name, ...content]);
  });
});
