/** How vehicles and machines of one kind spend their days and their fuel. */
export interface Habits {
  /** Tours last for days and end where they began; rounds end at home each evening; sites and spots are never left. */
  moves: "tour" | "round" | "site" | "spot";
  /** Minutes a day with the engine working, least and most. */
  work: readonly [number, number];
  /** Kilometres an hour while it works, least and most. */
  pace: readonly [number, number];
  /** Into how many parts its day falls, and the minutes of rest between two. */
  parts: readonly [number, number];
  rest: readonly [number, number];
  tank: number;
  /** Litres an hour at work. */
  thirst: number;
  /** Engine speed at work. */
  rpm: number;
  volts: 12 | 24;
}

// prettier-ignore
export const habits: Record<string, Habits> = {
  'tractor-unit': { moves: 'tour', work: [420, 570], pace: [62, 72], parts: [3, 4], rest: [20, 50], tank: 900, thirst: 20, rpm: 1250, volts: 24 },
  'tanker': { moves: 'tour', work: [360, 500], pace: [56, 66], parts: [3, 5], rest: [20, 50], tank: 600, thirst: 18, rpm: 1280, volts: 24 },
  'refrigerated': { moves: 'tour', work: [360, 520], pace: [58, 70], parts: [3, 5], rest: [20, 45], tank: 500, thirst: 16, rpm: 1350, volts: 24 },
  'dump-truck': { moves: 'round', work: [340, 470], pace: [26, 38], parts: [6, 9], rest: [8, 22], tank: 400, thirst: 14, rpm: 1450, volts: 24 },
  'van': { moves: 'round', work: [260, 390], pace: [28, 42], parts: [5, 8], rest: [8, 30], tank: 80, thirst: 3.6, rpm: 1900, volts: 12 },
  'car': { moves: 'round', work: [150, 300], pace: [34, 55], parts: [3, 6], rest: [20, 60], tank: 55, thirst: 2.8, rpm: 2000, volts: 12 },
  'bus': { moves: 'round', work: [220, 340], pace: [28, 38], parts: [4, 6], rest: [20, 60], tank: 250, thirst: 8, rpm: 1500, volts: 24 },
  'excavator': { moves: 'site', work: [400, 530], pace: [0.4, 0.9], parts: [3, 4], rest: [15, 50], tank: 400, thirst: 18, rpm: 1700, volts: 24 },
  'wheel-loader': { moves: 'site', work: [380, 530], pace: [4, 8], parts: [3, 5], rest: [12, 45], tank: 320, thirst: 15, rpm: 1600, volts: 24 },
  'bulldozer': { moves: 'site', work: [380, 520], pace: [2, 4], parts: [3, 4], rest: [15, 50], tank: 500, thirst: 26, rpm: 1750, volts: 24 },
  'roller': { moves: 'site', work: [300, 440], pace: [2, 4], parts: [3, 5], rest: [15, 50], tank: 250, thirst: 11, rpm: 1800, volts: 24 },
  'crane': { moves: 'site', work: [260, 420], pace: [0.3, 1], parts: [3, 5], rest: [15, 50], tank: 300, thirst: 9, rpm: 1200, volts: 24 },
  'forklift': { moves: 'site', work: [330, 470], pace: [3, 6], parts: [5, 8], rest: [8, 25], tank: 60, thirst: 3, rpm: 1500, volts: 12 },
  'tractor': { moves: 'site', work: [320, 500], pace: [5, 9], parts: [3, 5], rest: [15, 45], tank: 300, thirst: 12, rpm: 1650, volts: 12 },
  'generator': { moves: 'spot', work: [420, 760], pace: [0, 0], parts: [1, 3], rest: [20, 60], tank: 450, thirst: 8, rpm: 1500, volts: 24 },
};
