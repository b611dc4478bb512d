/** One photo as the gallery describes it to the application. */
export interface GalleryPhoto {
  readonly data: string;
  readonly title: string;
  readonly date_added: number;
  readonly size: number;
  readonly width: number;
  readonly height: number;
  readonly orientation: number;
  readonly lat?: number;
  readonly lon?: number;
  readonly is_screenshot: boolean;
  readonly is_favorite: boolean;
  readonly mime_type: string;
  /** The date that projects know it by, where its own was found out later. */
  readonly date_known?: number;
}

/** What a file tells of its photo. */
export interface PhotoFacts extends Omit<
  GalleryPhoto,
  'data' | 'title' | 'is_screenshot' | 'date_known'
> {
  /** When it was taken, if it says so itself. */
  readonly taken?: number;
}

/** Projects find a photo by them. */
export type KnownFacts = Pick<PhotoFacts, 'date_added' | 'size'>;

/** What projects say of a photo of which nothing else is left. */
export type ShownFacts = Pick<PhotoFacts, 'date_added' | 'width' | 'height'>;

/** What tells a photo from all others, also once it has gone. */
export interface PhotoMarks {
  readonly path: string;
  readonly origin: string;
  /** Photos of earlier times have none. */
  readonly content?: string | null | undefined;
}

/** What another device has to know of a photo for the sake of projects: not where it was taken. */
export interface PhotoIdentity extends PhotoMarks, KnownFacts {
  readonly album: string;
  readonly title: string;
  readonly date_known?: number | null | undefined;
}
