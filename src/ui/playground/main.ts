import { bootstrapApplication } from '@angular/platform-browser';
import { Playground } from './playground';
import { playgroundProviders } from './playground-providers';

await bootstrapApplication(Playground, { providers: [...playgroundProviders] });
