import { Component } from '@angular/core';

/** The designer on phones and tablets. */
@Component({ selector: 'lv-manual-mode-mobile', template: '' })
export class ManualModeMobile {}
