import { inject, type Provider, type Type } from '@angular/core';
import type { Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { commitOnLeaving } from '../current-project/commit-on-leaving';
import { CustomStyleComponent } from './custom-style';
import { EditedDesignActions, EditedDesignQuery } from './edited-design';
import type { StyleEditorTexts } from './style-editor';

interface CustomDesignScreens {
  readonly styleTexts: StyleEditorTexts;
  /** Each kind of project has colours of its own. */
  readonly colors: Type<unknown>;
}

const takeOverComposed = commitOnLeaving(() => inject(EditedDesignActions).takeOverComposed());

/** The screens for an own style and own colours, below those of every design. */
export function customDesignRoutes({ styleTexts, colors }: CustomDesignScreens): Routes {
  return [
    {
      path: RouteNames.CustomStyle,
      component: CustomStyleComponent,
      canDeactivate: [takeOverComposed],
      data: { texts: styleTexts },
    },
    { path: RouteNames.CustomColors, component: colors, canDeactivate: [takeOverComposed] },
  ];
}

/** Whose design the screens edit. */
export function provideEditedDesign(
  query: Type<EditedDesignQuery>,
  actions: Type<EditedDesignActions>,
): Provider[] {
  return [
    { provide: EditedDesignQuery, useExisting: query },
    { provide: EditedDesignActions, useExisting: actions },
  ];
}
