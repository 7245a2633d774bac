/** Ids of the back end's chart types. */
export enum ChartTypeIds {
  LINE = 1,
  AREA = 2,
  BAR = 3,
  BAR_STACKED = 4,
  PIE = 5,
  DONUT = 6,
  RADIALBAR = 7,
  RADIALBAR_GAUGE = 8,
  HEATMAP = 9,
  GAUGE = 10,
}
