import { bootstrapApplication } from '@angular/platform-browser';
import { provideTranslateService } from '@ngx-translate/core';
import { provideGlyphs } from '../icons/glyphs';
import { Playground } from './playground';

await bootstrapApplication(Playground, {
  providers: [provideTranslateService({ lang: 'de' }), provideGlyphs()],
});
