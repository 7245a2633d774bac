/** Where a phone ends, for all code that asks: `theme/_widths.scss` says the same to the style sheets. */
export const PHONE_WIDTH = "(max-width: 600px)";
