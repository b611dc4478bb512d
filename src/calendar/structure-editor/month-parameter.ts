/** The query parameter that opens the photos of a calendar at a month, counted from 0. */
export const MONTH_QUERY_PARAM = 'month';
