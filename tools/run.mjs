// The first step of every command. It runs before anything is installed, on whatever Node the
// machine has, and hands over to the pinned Node with the project's own TypeScript tools.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

const installedMark = 'node_modules/.installed-lockfile';
const windows = process.platform === 'win32';
const pinnedNode = windows ? 'node_modules/node/bin/node.exe' : 'node_modules/node/bin/node';

const [tool, ...toolArguments] = process.argv.slice(2);
if (!installMissingPackages()) {
  console.error(
    'The packages could not be installed. Is this machine connected, and is the disk full?',
  );
  if (tool === 'test') console.log('0 passed, 1 failed');
  process.exit(1);
}
handOver();

function installMissingPackages() {
  const lockfile = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(pinnedNode) && existsSync(installedMark)) {
    if (readFileSync(installedMark, 'utf8') === lockfile) return true;
  }
  console.log('Installing packages. The first time this takes a minute or two.');
  const install = spawnSync('npm', ['ci'], { stdio: 'inherit', shell: windows });
  if (install.status !== 0 || !existsSync(pinnedNode)) return false;
  writeFileSync(installedMark, lockfile);
  return true;
}

function handOver() {
  const child = spawn(pinnedNode, [`tools/${tool}.ts`, ...toolArguments], { stdio: 'inherit' });
  // Ctrl-C reaches the child by itself; this process only waits for it to put things away.
  process.on('SIGINT', () => {});
  process.on('SIGTERM', () => child.kill('SIGTERM'));
  child.on('exit', (code) => process.exit(code ?? 1));
}
