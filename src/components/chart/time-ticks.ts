import { addDays, differenceInCalendarDays, format, setHours, startOfDay } from "date-fns";

import { datePattern } from "~/models/date-pattern";

/** A mark on the time axis, with what stands below it. */
export interface TimeTick {
  time: number;
  /** The time of the clock; none where only days are marked. */
  clock?: string;
  /** The date, where a day begins. */
  day?: string;
  isDay: boolean;
}

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** Hours between two marks, in minutes for those who look closely. */
const steps = [1, 5, 15, 30, 60, 120, 240, 360, 720].map((minutes) => minutes / 60);
/** So many pixels a date needs, and from one time of the clock to the next, so that they can be told apart. */
const DATE_WIDTH = 88;
const CLOCK_WIDTH = 100;
/** The same texts without the room around them. */
const TEXT_WIDTH = { day: 66, clock: 36 };
const GAP = 8;
/** Narrower drawings, such as those of phones, tell the days alone, or more times of a single day. */
const NARROW = 600;
const NARROW_CLOCK_WIDTH = 64;

/** What to mark between two times on so many pixels. */
export function timeTicks(from: number, to: number, width: number): TimeTick[] {
  return marks(from, to, width).map((tick) =>
    fitting(tick, to > from ? ((to - tick.time) / (to - from)) * width : width),
  );
}

/** What would reach beyond the drawing is left out, or it would press that together. */
function fitting(tick: TimeTick, room: number): TimeTick {
  const fits = { day: room >= TEXT_WIDTH.day, clock: room >= TEXT_WIDTH.clock };
  return { ...tick, day: fits.day ? tick.day : undefined, clock: fits.clock ? tick.clock : undefined };
}

/** Values that belong to whole days need no clock. */
function marks(from: number, to: number, width: number, isDaily = false): TimeTick[] {
  const isNarrow = width < NARROW;
  const hours = Math.max(1, to - from) / HOUR;
  const least = (hours * (isNarrow ? NARROW_CLOCK_WIDTH : CLOCK_WIDTH)) / width;
  const step = steps.find((step) => step >= least);
  const isClock = step && !isDaily && !(isNarrow && hours > 24);
  return isClock ? clocks(from, to, width, step) : days(from, to, width);
}

function days(from: number, to: number, width: number): TimeTick[] {
  const count = differenceInCalendarDays(to, from) + 1;
  const step = Math.ceil((count * DATE_WIDTH) / width);
  const first = startOfDay(from);
  const ticks: TimeTick[] = [];
  for (let index = first.getTime() < from ? 1 : 0; index < count; index += step) {
    const time = addDays(first, index).getTime();
    ticks.push({ time, day: dayText(time), isDay: true });
  }
  return ticks;
}

function clocks(from: number, to: number, width: number, step: number): TimeTick[] {
  const ticks: TimeTick[] = [];
  // Values that begin a little after a full hour begin with it.
  const slack = (to - from) / 50;
  for (let start = startOfDay(from); start.getTime() <= to; start = addDays(start, 1)) {
    for (let hour = 0; hour < 24; hour += step) {
      // By the clock, which may skip an hour or repeat one.
      const time = setHours(start, Math.floor(hour)).getTime() + Math.round((hour % 1) * HOUR);
      if (time < from - slack || time > to) continue;
      const day = hour ? undefined : dayText(time);
      ticks.push({ time: Math.max(time, from), clock: format(time, "HH:mm"), day, isDay: !hour });
    }
  }
  // A period that begins in the middle of a day names it, too, unless the next one follows at once.
  const [first] = ticks;
  const next = ticks.find(({ day }) => day);
  const room = next ? ((next.time - first.time) / (to - from)) * width : width;
  if (first && !first.day && room >= DATE_WIDTH) first.day = dayText(first.time);
  return ticks;
}

/** The same for steps that stand side by side: a mark belongs to the next one there is, and tells that one's own time. */
export function stepTicks(steps: readonly number[], from: number, to: number, width: number): Map<number, TimeTick> {
  const ticks = new Map<number, TimeTick>();
  const shown = steps.filter((step) => step >= from && step <= to);
  if (!shown.length) return ticks;
  const pitch = width / shown.length;
  for (const { time, clock, day, isDay } of marks(from, to, width, areDaily(steps))) {
    const place = steps.findIndex((step) => step >= time);
    const own = steps[place];
    // Marks without steps of their own fall together.
    const former = ticks.get(place);
    const tick = {
      time: own,
      clock: clock && format(own, "HH:mm"),
      day: (day ?? former?.day) && dayText(own),
      isDay: isDay || !!former?.isDay,
    };
    // The text stands below the middle of its step.
    ticks.set(place, fitting(tick, (2 * (shown.length - shown.indexOf(own)) - 1) * pitch));
  }
  return new Map(apart([...ticks], pitch));
}

/** Where steps are missing, marks come nearer to each other than their texts allow. Those of days stay. */
function apart(ticks: readonly [place: number, tick: TimeTick][], pitch: number): [place: number, tick: TimeTick][] {
  const kept: [number, TimeTick][] = [];
  for (const [place, tick] of ticks) {
    const former = kept.at(-1);
    const room = former ? (place - former[0]) * pitch : Infinity;
    if (room >= (former?.[1].day && tick.day ? TEXT_WIDTH.day : TEXT_WIDTH.clock) + GAP) kept.push([place, tick]);
    else if (tick.day && !former![1].day) kept.splice(-1, 1, [place, tick]);
  }
  return kept;
}

function dayText(time: number): string {
  return format(time, datePattern());
}

/** Whether all times are those at which a day begins. */
function areDaily(times: readonly number[]): boolean {
  return times.every((time, index) => {
    const isNear = index > 0 && time - times[index - 1] < DAY / 2;
    return !isNear && startOfDay(time).getTime() === time;
  });
}
