import { Directive } from '@angular/core';
import { CircleQuestionMark, Globe, Mail, Phone } from 'lucide';
import { lineIcon } from '@/ui/icons/line-icon';

@Directive({ selector: 'icon-call' })
export class IconCall {
  readonly graphic = lineIcon(Phone);
}

@Directive({ selector: 'icon-envelope' })
export class IconEnvelope {
  readonly graphic = lineIcon(Mail);
}

@Directive({ selector: 'icon-question' })
export class IconQuestion {
  readonly graphic = lineIcon(CircleQuestionMark);
}

@Directive({ selector: 'icon-globe' })
export class IconGlobe {
  readonly graphic = lineIcon(Globe);
}
