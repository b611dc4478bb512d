import type { Provider } from '@angular/core';
import { provideOnAppInit } from '@/platform/startup/designer-on-app-init';
import { ProjectMigrator, type ProjectMigratorEntry } from '../contracts/project-migrator';
import { provideEntries } from '../entries/provide-entries';
import { ProjectMigrationService } from '../opening/project-migration-service';

type Migrators = typeof import('./project-migrators');

/** Those of one version run in this order. Version 15 changed nothing. */
const PROJECT_MIGRATOR_STEPS: readonly ProjectMigratorEntry[] = [
  entry(4, 'ProjectMigratorV4'),
  entry(5, 'ProjectMigratorV5'),
  entry(6, 'ProjectMigratorV6'),
  entry(7, 'ProjectMigratorV7DesignerMode'),
  entry(7, 'ProjectMigratorV7TextIds'),
  entry(7, 'ProjectMigratorV7FontNames'),
  entry(7, 'ProjectMigratorV7Warnings'),
  entry(7, 'ProjectMigratorV7RaisedPrint'),
  entry(7, 'ProjectMigratorV7SpineText'),
  entry(8, 'ProjectMigratorV8'),
  entry(9, 'ProjectMigratorV9'),
  entry(10, 'ProjectMigratorV10'),
  entry(11, 'ProjectMigratorV11'),
  entry(12, 'ProjectMigratorV12Backgrounds'),
  entry(12, 'ProjectMigratorV12FileVersions'),
  entry(13, 'ProjectMigratorV13'),
  entry(14, 'ProjectMigratorV14'),
  entry(16, 'ProjectMigratorV16'),
  entry(17, 'ProjectMigratorV17'),
  entry(18, 'ProjectMigratorV18'),
  entry(19, 'ProjectMigratorV19'),
  entry(20, 'ProjectMigratorV20'),
  entry(21, 'ProjectMigratorV21'),
  entry(22, 'ProjectMigratorV22'),
  entry(23, 'ProjectMigratorV23'),
];

/** All steps to the present version; the start fails if the last one is missing. */
export function provideProjectMigrators(): Provider[] {
  return [
    provideEntries(ProjectMigrator, ...PROJECT_MIGRATOR_STEPS),
    provideOnAppInit(ProjectMigrationService),
  ];
}

function entry(toVersion: number, name: keyof Migrators): ProjectMigratorEntry {
  return { toVersion, load: async () => (await import('./project-migrators'))[name] };
}
