// The first step of every command. It runs before anything is installed, on whatever Node the
// machine has, and hands over to the pinned Node with the project's own TypeScript tools.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

const installedMark = 'node_modules/.installed-lockfile';
const turnFile = '.cache/installing';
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
  if (isInstalled()) return true;
  waitForTurn();
  try {
    return isInstalled() || install();
  } finally {
    rmSync(turnFile, { force: true });
  }
}

function isInstalled() {
  if (!existsSync(pinnedNode) || !existsSync(installedMark)) return false;
  return readFileSync(installedMark, 'utf8') === hashOfLockfile();
}

function hashOfLockfile() {
  return createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
}

function install() {
  console.log('Installing packages. The first time this takes a minute or two.');
  const { status } = spawnSync('npm', ['ci'], { stdio: 'inherit', shell: windows });
  if (status !== 0 || !existsSync(pinnedNode)) return false;
  writeFileSync(installedMark, hashOfLockfile());
  return true;
}

// Two commands that install at once would take the packages away from each other.
function waitForTurn() {
  while (!takeTurn()) Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 500);
}

function takeTurn() {
  try {
    mkdirSync(dirname(turnFile), { recursive: true });
    writeFileSync(turnFile, String(process.pid), { flag: 'wx' });
  } catch (error) {
    // Whatever else is wrong, such as a full disk, also stops the installation, which says so.
    if (error.code !== 'EEXIST') return true;
    if (!isHolderRunning()) rmSync(turnFile, { force: true });
    return false;
  }
  return true;
}

function isHolderRunning() {
  try {
    return process.kill(Number(readFileSync(turnFile, 'utf8')), 0);
  } catch (error) {
    return error.code !== 'ESRCH';
  }
}

function handOver() {
  const child = spawn(pinnedNode, [`tools/${tool}.ts`, ...toolArguments], { stdio: 'inherit' });
  // Ctrl-C reaches the child by itself; this process only waits for it to put things away.
  process.on('SIGINT', () => {});
  process.on('SIGTERM', () => child.kill('SIGTERM'));
  endWithParent(child);
  child.on('exit', (code) => process.exit(code ?? 1));
}

// npm passes a signal on to its shell only, which leaves without telling anybody.
function endWithParent(child) {
  const parent = process.ppid;
  setInterval(() => process.ppid === parent || child.kill('SIGTERM'), 500).unref();
}
