import { RouteNames, SECTION_QUERY_PARAM } from '@/core/routes';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';

export enum SidebarLinkIcon {
  STRUCTURE = 0,
  PREVIEW = 1,
  DESIGN = 2,
  CALENDAR = 3,
}

export interface DesktopWebSidebarLink {
  readonly id: string;
  /** A translation key. */
  readonly label: string;
  readonly prefixIcon?: SidebarLinkIcon;
  /** A top-level entry, with more space above it. */
  readonly isCategory?: boolean;
  readonly route: readonly string[];
  /** Leads on from the screen that shows the sidebar, not from the root. */
  readonly relative?: boolean;
  readonly params?: Readonly<Record<string, string>>;
  /** Without it the target has exactly `params`. */
  readonly paramHandling?: 'merge';
  readonly disabled?: boolean;
  /** While this link is the active one, the project may be taken over into the manual mode. */
  readonly showManualModeButton?: boolean;
}

export interface DesktopWebSidebarSignature {
  readonly links: readonly DesktopWebSidebarLink[];
  /** Stands in the place of the app menu's button, as a translation key. */
  readonly staticTitle?: string;
}

const { Calendar, DesignSettings, ImageAnalysis, Photobook, StructureEditor } = RouteNames;

/** Section of the design settings, end of the id, and label. */
type Section = readonly [section: string, id: string, label: string];

const TITLE: Section = ['Title', 'cover-title', 'DESIGN.COVER.TITLE.NAME'];
const COVER: Section = ['Cover', 'cover-photo', 'DESIGN.COVER.IMG.NAME'];
const STYLES: Section = ['Style', 'styles', 'STYLES.NAME'];
const COLORS: Section = ['Color', 'colors', 'COLORS.NAME'];

const photobookLinks: readonly DesktopWebSidebarLink[] = [
  {
    id: 'book-preview',
    label: 'PREVIEW.TITLE',
    prefixIcon: SidebarLinkIcon.PREVIEW,
    isCategory: true,
    route: [Photobook],
    showManualModeButton: true,
  },
  {
    id: 'structure',
    label: 'STRUCTURE.NAME',
    prefixIcon: SidebarLinkIcon.STRUCTURE,
    isCategory: true,
    route: [Photobook, StructureEditor],
  },
  ...designLinks('design', [Photobook, DesignSettings], [TITLE, COVER, STYLES, COLORS]),
];

const calendarLinks: readonly DesktopWebSidebarLink[] = [
  {
    id: 'calendar-overview',
    label: 'CALENDAR.SIDEBAR.TITLE',
    prefixIcon: SidebarLinkIcon.CALENDAR,
    isCategory: true,
    route: [Calendar],
    showManualModeButton: true,
  },
  {
    id: 'calendar-structure-editor',
    label: 'STRUCTURE.NAME',
    prefixIcon: SidebarLinkIcon.STRUCTURE,
    isCategory: true,
    route: [Calendar, StructureEditor],
  },
  ...designLinks(
    'calendar-design',
    [Calendar, DesignSettings],
    [
      TITLE,
      COVER,
      ['Calendarium', 'calendarium', 'CALENDAR.DESIGN.CALENDARIUM.TITLE'],
      ['Holidays', 'holidays', 'CALENDAR.DESIGN.HOLIDAYS.TITLE'],
      ['Events', 'events', 'CALENDAR.DESIGN.EVENTS.TITLE'],
      STYLES,
      COLORS,
    ],
  ),
];

const sectionLinks = [TITLE, STYLES, COLORS].map(([section, id, label]): DesktopWebSidebarLink => ({
  id: `section-design-${id.replace('cover-', '')}`,
  label,
  route: ['.'],
  relative: true,
  params: { [SECTION_QUERY_PARAM]: section },
  paramHandling: 'merge',
}));

export const sidebarSignatures: Readonly<Record<SidebarMode, DesktopWebSidebarSignature>> = {
  [SidebarMode.PHOTOBOOK_OVERVIEW]: { links: photobookLinks },
  [SidebarMode.PHOTOBOOK_IMAGE_ANALYSIS]: { links: duringAnalysis(photobookLinks) },
  [SidebarMode.PHOTOBOOK_IMAGE_ANALYSIS_FINISHED]: {
    links: disabled(duringAnalysis(photobookLinks)),
  },
  [SidebarMode.CALENDAR_OVERVIEW]: { links: calendarLinks },
  [SidebarMode.CALENDAR_IMAGE_ANALYSIS]: { links: duringAnalysis(calendarLinks) },
  [SidebarMode.CALENDAR_IMAGE_ANALYSIS_FINISHED]: {
    links: disabled(duringAnalysis(calendarLinks)),
  },
  [SidebarMode.SECTION_DESIGN_SETTINGS]: {
    links: sectionLinks,
    staticTitle: 'STRUCTURE.CHAPTER.DESIGN',
  },
};

function designLinks(
  id: string,
  route: readonly string[],
  sections: readonly Section[],
): readonly DesktopWebSidebarLink[] {
  return [
    { id, label: 'DESIGN.NAME', prefixIcon: SidebarLinkIcon.DESIGN, isCategory: true, route },
    ...sections.map(([section, suffix, label]) => ({
      id: `${id}-${suffix}`,
      label,
      route,
      params: { [SECTION_QUERY_PARAM]: section },
    })),
  ];
}

/** While photos are analysed the design can be chosen, but there is nothing to look at yet. */
function duringAnalysis(links: readonly DesktopWebSidebarLink[]): readonly DesktopWebSidebarLink[] {
  return links.map((link) => {
    const [product = '', screen] = link.route;
    return screen === DesignSettings
      ? { ...link, route: [ImageAnalysis, DesignSettings, product] }
      : { ...link, disabled: true };
  });
}

function disabled(links: readonly DesktopWebSidebarLink[]): readonly DesktopWebSidebarLink[] {
  return links.map((link) => ({ ...link, disabled: true }));
}
