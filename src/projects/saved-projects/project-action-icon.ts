import { Component, input } from '@angular/core';
import {
  IconDuplicate,
  IconExtendDate,
  IconFolder,
  IconFormat,
  IconRemove,
  IconRename,
} from '@/ui/icons/project-icons';
import type { ProjectAction } from './project-actions';

@Component({
  selector: 'lv-project-action-icon',
  imports: [IconDuplicate, IconExtendDate, IconFolder, IconFormat, IconRemove, IconRename],
  template: `
    @switch (action()) {
      @case ('open') {
        <icon-folder />
      }
      @case ('extend') {
        <icon-extend-date />
      }
      @case ('rename') {
        <icon-rename />
      }
      @case ('duplicate') {
        <icon-duplicate />
      }
      @case ('delete') {
        <icon-remove />
      }
      @case ('changeFormat') {
        <icon-format />
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ProjectActionIcon {
  readonly action = input.required<ProjectAction>();
}
