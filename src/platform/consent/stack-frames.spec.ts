import { toAppFrame } from './stack-frames';

it.each([
  ['https://design.lumavo.example/main.js', 'app:///main.js', true],
  ['http://localhost:4200/main.js', 'app:///main.js', true],
  ['capacitor://localhost/main.js', 'app:///main.js', true],
  ['ng:///Root/template.js', 'app:///Root/template.js', true],
  ['https://cdn.example/library.js', 'https://cdn.example/library.js', true],
  ['[native code]', '[native code]', false],
])('a frame of %s is reported as %s', (filename, reported, isOwn) => {
  expect(toAppFrame({ filename }, 'https://design.lumavo.example')).toEqual({
    filename: reported,
    in_app: isOwn,
  });
});
