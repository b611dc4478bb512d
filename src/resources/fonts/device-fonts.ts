import { Injectable } from '@angular/core';
import type { FontStyle } from '@/model/font-tables';

/** Either an address to fetch the font from or a path that the web view reads itself. */
export type FontPath = { readonly fontStyle?: FontStyle } & (
  { readonly url: string } | { readonly fontPath: string }
);

export interface DeviceFont {
  readonly name: string;
  readonly bold: boolean;
  readonly italic: boolean;
  readonly preferredLineHeight: string;
  readonly fontPaths: readonly FontPath[];
}

/** Lists the fonts that are installed on the device. */
@Injectable({ providedIn: 'root', useFactory: () => new EmptyGetLocalFontsAction() })
export abstract class GetLocalFontsAction {
  abstract getLocalFonts(): Promise<readonly DeviceFont[]>;
}

/** Phones and browsers do not tell. */
class EmptyGetLocalFontsAction extends GetLocalFontsAction {
  override async getLocalFonts(): Promise<readonly DeviceFont[]> {
    return [];
  }
}
