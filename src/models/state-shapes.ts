/** How the working states of a product are drawn, in a square of 16, on the map and everywhere else. */
export interface StateShape {
  /** The style sheet's variable with its colour. */
  readonly color: string;
  /** A disc with a white sign, a ring with a sign of its colour, or a plain dot. */
  readonly form: "disc" | "ring" | "dot";
  /** Lines of the sign, and its filled parts. */
  readonly lines?: string;
  readonly fill?: string;
}

const shapes = new Map<number, StateShape>([
  [1, { color: "--zep-on", form: "disc", lines: "M4.8 9.5 8 6.3l3.2 3.2" }],
  [0, { color: "--zep-off", form: "ring", lines: "M5 8h6" }],
  [
    -1,
    {
      color: "--zep-lost",
      form: "disc",
      fill:
        "M6.97 11.15 4.85 9.03 3.23 10.65 5.35 12.77ZM9.28 8 8 6.72 6.72 8 8 9.28Z" +
        "M12.77 5.35 10.65 3.23 9.03 4.85 11.15 6.97ZM5.3 10.2 10.2 5.3 10.7 5.8 5.8 10.7Z",
    },
  ],
  [-2, { color: "--zep-passive", form: "dot" }],
]);

/** Nothing for a state that isn't one of the four. */
export function shapeOfState(state: number | null | undefined): StateShape | undefined {
  return shapes.get(state ?? NaN);
}
