// Runs after packages were installed: puts the fonts for customers' texts where the build takes
// them from, under the names that the application asks for, each with its licence.
import { copyFileSync, mkdirSync, readdirSync } from 'node:fs';

const packages = 'node_modules/@expo-google-fonts';
const output = 'node_modules/.style-fonts';
const styles = {
  '400Regular': 'Regular',
  '700Bold': 'Bold',
  '400Regular_Italic': 'Italic',
  '700Bold_Italic': 'BoldItalic',
};

mkdirSync(output, { recursive: true });
for (const name of readdirSync(packages)) {
  for (const [folder, style] of Object.entries(styles))
    copyStyle(`${packages}/${name}`, folder, style);
}

function copyStyle(fontPackage, folder, style) {
  if (!readdirSync(fontPackage).includes(folder)) return;
  const file = readdirSync(`${fontPackage}/${folder}`).find((name) => name.endsWith('.ttf'));
  const family = file.slice(0, file.indexOf('_'));
  copyFileSync(`${fontPackage}/${folder}/${file}`, `${output}/${family}-${style}.ttf`);
  copyFileSync(`${fontPackage}/LICENSE_FONT`, `${output}/${family}.txt`);
}
