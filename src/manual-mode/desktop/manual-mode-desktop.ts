import { Component } from '@angular/core';

/** The designer on a large screen. */
@Component({ selector: 'lv-manual-mode-desktop', template: '' })
export class ManualModeDesktop {}
