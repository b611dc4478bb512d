/*
 * Reads the TypeScript files of the five source folders and checks their imports against the rules
 * for programs and floors, and for cycles. It builds two graphs from the same files: one with
 * every import and worker for the directions, and one with only what is loaded at run time for the
 * cycles. Each fault is printed, and a single one makes the exit code 1.
 */
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';
import { listFiles } from './files.ts';
import { exceptions, floors, programs } from './import-rules.ts';

type Graph = ReadonlyMap<string, readonly string[]>;

/**
 * Finds static, re-exporting and dynamic imports, but only with names in single quotes.
 */
const importPattern = /(?:^|\s|\()(?:from|import)\s*\(?\s*'([^']+)'/g;
const workerPattern = /new URL\(\s*'([^']+)'/g;
/**
 * Removes whole statements up to their semicolon; `import { type A }` stays and still counts for
 * cycles.
 */
const typeOnlyPattern = /^\s*(?:import|export) type [^;]*?;/gms;

/**
 * Runs at once, so the patterns above must be defined before this line.
 */
const faults = checkImports();
for (const fault of faults) console.log(fault);
console.log(`${faults.length === 0 ? 'Imports keep the rules.' : `${faults.length} faults`}`);
process.exitCode = faults.length === 0 ? 0 : 1;

function checkImports(): string[] {
  const files = listFiles(['src', 'device', 'shop', 'tools', 'e2e'], '.ts');
  const known = new Map(files.map((file) => [file, everythingNamedIn(file)]));
  const loaded = new Map(files.map((file) => [file, loadedWith(file)]));
  return [...wrongDirections(known), ...findCycles(loaded)];
}

function everythingNamedIn(file: string): string[] {
  const code = readFileSync(file, 'utf8');
  return targets(file, [...code.matchAll(importPattern), ...code.matchAll(workerPattern)]);
}

/** Types are gone at run time, and a worker loads its file for itself. */
function loadedWith(file: string): string[] {
  const code = readFileSync(file, 'utf8').replace(typeOnlyPattern, '');
  return targets(file, [...code.matchAll(importPattern)]);
}

function targets(file: string, matches: readonly RegExpMatchArray[]): string[] {
  return matches
    .map(([, name = '']) => resolveImport(file, name))
    .filter((target) => target !== undefined);
}

function resolveImport(file: string, name: string): string | undefined {
  if (!name.startsWith('.') && !name.startsWith('@/')) return undefined;
  // For example, `@/core/a.ts` becomes `src/core/a.ts`, while `../b.ts` in `src/core/a.ts` becomes
  // `src/b.ts`. Package names were left out above.
  const path = name.startsWith('@/')
    ? join('src', name.slice(2))
    : normalize(join(dirname(file), name));
  return [path, `${path}.ts`].find(
    (candidate) => candidate.endsWith('.ts') && existsSync(candidate),
  );
}

function wrongDirections(graph: Graph): string[] {
  return [...graph].flatMap(([file, targets]) =>
    targets
      .filter((target) => !isAllowed(file, target))
      .map((target) => `${file} must not import ${target}`),
  );
}

function isAllowed(file: string, target: string): boolean {
  if (exceptions.some(({ from, to }) => from === file && to === target)) return true;
  const [program = '', area = ''] = file.split('/');
  const [targetProgram = '', targetArea = ''] = target.split('/');
  if (program !== targetProgram) {
    // A program without an entry may import from no other program.
    return (programs[program] ?? []).some((allowed) => target.startsWith(`${allowed}/`));
  }
  // Inside `src`, imports may stay on their floor or go down: floor 2 may use 0 to 2, but not 3.
  return program !== 'src' || floorOf(targetArea) <= floorOf(area);
}

function floorOf(area: string): number {
  const floor = floors.findIndex((areas) => areas.includes(area));
  // An area not listed stands above all floors, so it may import every area, but only unlisted
  // ones may import it.
  return floor === -1 ? floors.length : floor;
}

/** Walks every file once; a file met again on the way down closes a cycle. */
function findCycles(graph: Graph): string[] {
  const done = new Set<string>();
  const way: string[] = [];
  const cycles: string[] = [];
  const visit = (file: string): void => {
    // `way` holds the files from the start down to here. If it is a, b, c and c imports b, the
    // report reads b > c > b.
    const start = way.indexOf(file);
    if (start !== -1) {
      cycles.push(`Import cycle: ${[...way.slice(start), file].join(' > ')}`);
      return;
    }
    if (done.has(file)) return;
    way.push(file);
    graph.get(file)?.forEach(visit);
    way.pop();
    // Marked only after all its imports were followed, so a file reached again by another way is
    // not walked twice.
    done.add(file);
  };
  for (const file of graph.keys()) visit(file);
  return cycles;
}
