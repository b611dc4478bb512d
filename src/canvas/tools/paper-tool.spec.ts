import { samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { paperTool } from './paper-tool';

it('a page without a background is white', async () => {
  const shown = new ShownScene(samplePage(), { tools: [paperTool] });
  expect(await shown.colorAt(50, 50)).toBe('255, 255, 255, 255');
});
