import { markAsTempCloudProject, isTempCloudProject } from '@/model/project/cloud-marks';
import { withValidColors } from './stored-colors';

const page = 'url(https://evil.example/mark.png)';

it('a stored project opens with colors alone where colors belong', () => {
  const stored = {
    name: page,
    customColors: ['#abcdef', page],
    layoutSettings: { textColor: page, pageStyle: { backgroundColor: 'red; position: fixed' } },
    lastModifiedDate: new Date(0),
  };
  const project = withValidColors(stored);
  expect(project).toEqual({
    name: page,
    customColors: ['#abcdef', '#000000'],
    layoutSettings: { textColor: '#000000', pageStyle: { backgroundColor: '#FFFFFF' } },
    lastModifiedDate: new Date(0),
  });
  expect(isTempCloudProject(withValidColors(markAsTempCloudProject(stored)))).toBe(true);
  expect(withValidColors(project)).toBe(project);
});
