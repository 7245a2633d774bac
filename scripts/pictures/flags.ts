// The flags of the interface languages, 4 by 3.

const star = (x: number, y: number, radius: number, turn: number) =>
  `M${Array.from({ length: 5 }, (_, i) => {
    const angle = turn + (i * 4 * Math.PI) / 5;
    return `${(x + radius * Math.cos(angle)).toFixed(2)} ${(y + radius * Math.sin(angle)).toFixed(2)}`;
  }).join("L")}z`;

/**
 * Only a viewBox and no width or height, so the place that shows a flag decides its size.
 */
const flag = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 30">${content}</svg>`;

/**
 * Later shapes cover earlier ones, so their order matters. The red disc of `tr` spans 10.9 to 22.9
 * across the white one's 7.5 to 22.5, which leaves a crescent open to the right. In `en` a red
 * cross 6 wide on a white one 10 wide leaves a white edge of 2 on either side.
 */
export const flags: Record<string, string> = {
  tr: flag(
    `<path fill="#e30a17" d="M0 0h40v30H0z"/><g fill="#fff"><circle cx="15" cy="15" r="7.5"/>` +
      `<path d="${star(24.6, 15, 3.75, Math.PI)}"/></g><circle cx="16.9" cy="15" r="6" fill="#e30a17"/>`,
  ),
  en: flag(
    `<path fill="#012169" d="M0 0h40v30H0z"/><path stroke="#fff" stroke-width="6" d="M0 0l40 30M40 0L0 30"/>` +
      `<path fill="#c8102e" d="M0 0l13.3 10h-3.4L0 2.5zM40 30L26.7 20h3.4L40 27.5zM40 0L26.7 10h-3.3L36.7 0zM0 30l13.3-10h3.3L3.3 30z"/>` +
      `<path stroke="#fff" stroke-width="10" d="M20 0v30M0 15h40"/><path stroke="#c8102e" stroke-width="6" d="M20 0v30M0 15h40"/>`,
  ),
  es: flag(`<path fill="#aa151b" d="M0 0h40v30H0z"/><path fill="#f1bf00" d="M0 7.5h40v15H0z"/>`),
};
