/*
 * Creates the event types with their message templates, a list of events from the last thirty
 * days, and the users' choices of what to be told. For up to sixty vehicles addNotifications
 * gathers a Past and hands it to the find function of each event type, which returns Happenings.
 * These are cut to the period, thinned at random, sorted by time and stored. An event type is
 * known everywhere by its position in eventTypes plus one, so reordering that table changes the
 * meaning of the ids written by the other functions.
 */
import { COMPANY, type Row, type Source, utc } from "../store.ts";
import type { Customer } from "./customer.ts";
import { type Names, pick, type Sample, translations } from "./sample.ts";
import { DAY, HOUR, MINUTE, minuteOf, timeText } from "./telemetry/clock.ts";
import type { Faults } from "./telemetry/faults.ts";
import type { Fleet } from "./telemetry/fleet.ts";
import type { Moment } from "./telemetry/moment.ts";
import { LOCAL } from "./telemetry/rota.ts";
import { hours, tankOf, valueAt } from "./telemetry/values.ts";
import type { Vehicle } from "./telemetry/vehicle.ts";

/** Events that people are told about, what was sent lately, and who wants to hear of what. */

const FUEL_LEVEL = 1;

/** What is known of a vehicle: the messages of its last month, and its rows of other types. */
interface Past {
  vehicle: Vehicle;
  messages: readonly Moment[];
  faults: Faults;
  rows: (type: string) => readonly Row[];
  geofences: Source;
  faultNames: Source;
}

/** The minute at which something happened, and what its text tells besides the plate and the time. */
interface Happening {
  readonly minute: number;
  readonly [member: string]: string | number;
}

interface EventType {
  /** Text key or plain name. */
  name: string;
  text: Names;
  /**
   * May return happenings in any order and outside the period, even in the future: the caller
   * drops what doesn't fit and sorts the rest.
   */
  find: (past: Past) => readonly Happening[];
}

// prettier-ignore
const eventTypes: readonly EventType[] = [
  { name: 'LCOD_LBL_EVENT_SPEEDING', find: speeding,
    text: { tr: '<p><b>{{plate}}</b> saat {{time}} itibarıyla {{speed}} km/sa hıza ulaştı</p>', en: '<p><b>{{plate}}</b> reached {{speed}} km/h at {{time}}</p>', es: '<p><b>{{plate}}</b> alcanzó {{speed}} km/h a las {{time}}</p>' } },
  { name: 'LCOD_LBL_EVENT_FAULT', find: newFaults,
    text: { tr: '<p>{{plate}} yeni bir arıza bildirdi: {{faultTr}}</p>', en: '<p>{{plate}} reported a new fault: {{faultEn}}</p>', es: '<p>{{plate}} comunicó una avería nueva: {{faultEs}}</p>' } },
  { name: 'LCOD_LBL_EVENT_GEOFENCE', find: exits,
    text: { tr: '<p>{{plate}}, {{area}} dışına çıktı ({{time}})</p>', en: '<p>{{plate}} left {{area}} ({{time}})</p>', es: '<p>{{plate}} salió de {{area}} ({{time}})</p>' } },
  { name: 'LCOD_LBL_EVENT_MAINTENANCE', find: dueMaintenances,
    text: { tr: '<p>{{plate}} bakımına {{hours}} saat kaldı</p>', en: '<p>{{plate}} is due for maintenance in {{hours}} hours</p>', es: '<p>Faltan {{hours}} horas para el mantenimiento de {{plate}}</p>' } },
  { name: 'LCOD_LBL_EVENT_FUEL_DROP', find: fuelDrops,
    text: { tr: '<p>{{plate}} deposunda {{time}} itibarıyla {{liters}} litre ani düşüş</p>', en: '<p>{{plate}} lost {{liters}} liters of fuel at {{time}}</p>', es: '<p>{{plate}} perdió {{liters}} litros de combustible a las {{time}}</p>' } },
  { name: 'LCOD_LBL_EVENT_NO_CONNECTION', find: silences,
    text: { tr: '<p>{{plate}} {{hours}} saattir veri göndermiyor</p>', en: '<p>{{plate}} has sent nothing for {{hours}} hours</p>', es: '<p>{{plate}} no envía datos desde hace {{hours}} horas</p>' } },
  { name: 'LCOD_LBL_EVENT_NIGHT_WORK', find: nightStarts,
    text: { tr: '<p>{{plate}} saat {{time}} itibarıyla çalıştırıldı</p>', en: '<p>{{plate}} was started at {{time}}</p>', es: '<p>{{plate}} se puso en marcha a las {{time}}</p>' } },
];

function speeding({ messages }: Past): Happening[] {
  // Each message above 85 counts by itself, so one long fast drive gives several happenings. The
  // caller's thinning keeps them from filling the list.
  return messages.filter(({ speed }) => speed > 85).map(({ minute, speed }) => ({ minute, Speed: speed }));
}

/** Each template takes the fault's name from the member of its language. */
function newFaults({ vehicle, faults, faultNames }: Past): Happening[] {
  return faults.latest(vehicle).map(({ start, definition }) => {
    const names = faultNames.where("FaultDefinitionId", definition["Id"]);
    // A language without a translation falls back to the fault's code, so the template always has
    // something to show.
    const name = (language: string) =>
      String(names.find(({ LanguageCode }) => LanguageCode === language)?.["Value"] ?? codeOf(definition));
    return { minute: start.minute, FaultTr: name("tr"), FaultEn: name("en"), FaultEs: name("es") };
  });
}

/** As the pages of faults write it. */
function codeOf({ Spn, Fmi, SourceCanId, DisplayCode, WarningCode }: Row): string {
  // An Spn of -1 marks a fault that has no such number, and it is then named by its display code
  // or, failing that, its warning code. Otherwise the result looks like "SPN: 100 FMI: 3 SCI: 0".
  if (Spn !== -1) return `SPN: ${Spn} FMI: ${Fmi} SCI: ${SourceCanId}`;
  return DisplayCode ? `Display Code: ${DisplayCode}` : `Warning Code: ${WarningCode}`;
}

function exits({ vehicle, rows, geofences }: Past): Happening[] {
  // Machines hardly ever leave their site: to follow them isn't worth the time.
  if (["site", "spot"].includes(vehicle.habits.moves)) return [];
  return rows("GeofenceBreach").flatMap(({ GeofenceDefinitionId, FirstBreachDateTime }) => {
    // Each breach must refer to an existing geofence, or this throws. Breaches of a geofence
    // without a RestrictType are left out.
    const { Name, RestrictType } = geofences.find(GeofenceDefinitionId)!;
    return RestrictType ? { minute: minuteOf(String(FirstBreachDateTime)), Area: String(Name) } : [];
  });
}

/** A maintenance is announced as it comes nearer: working hours before it. */
const ANNOUNCED = [25, 10];

function dueMaintenances({ messages, rows }: Past): Happening[] {
  return rows("MaintenanceList").flatMap(({ NextHour, RemainingHour }) => {
    // With more than 25 hours still to go, neither limit has been reached, so there is no need to
    // go through the messages.
    if (RemainingHour === null || Number(RemainingHour) > ANNOUNCED[0]) return [];
    // The hours that were left at each message: the reading at which maintenance is due, less the
    // reading at that moment, rounded up.
    const left = messages.map(({ minute }, index) => ({
      minute,
      Hours: Math.ceil(Number(NextHour) - hours(messages[index])),
    }));
    // For each limit, takes the first message at or below it whose predecessor was still above.
    // Hours of 27, 25 and 24 announce the 25 at the second message. A fall from 26 to 9 passes
    // both limits at once and gives two happenings, both with 9. The bare index skips the first
    // message, which has no predecessor to read.
    return ANNOUNCED.flatMap(
      (limit) => left.find(({ Hours }, index) => index && Hours <= limit && left[index - 1].Hours > limit) ?? [],
    );
  });
}

/** An engine that is off burns nothing. */
function fuelDrops({ vehicle, messages }: Past): Happening[] {
  return messages.flatMap((message, index) => {
    const before = messages[index - 1] as Moment | undefined;
    if (!before || before.isOn || message.isOn) return [];
    // The levels are percentages of the tank: from 80 to 74 in a tank of 200 liters is 12 liters
    // lost. Filling up gives a negative number, which the test below drops along with losses of a
    // liter or less.
    const lost = ((valueAt(FUEL_LEVEL, before) - valueAt(FUEL_LEVEL, message)) * tankOf(vehicle)) / 100;
    return lost > 1 ? { minute: message.minute, Liters: Math.round(lost) } : [];
  });
}

/** Of a vehicle that is still connected, these lie ahead. */
function silences({ vehicle }: Past): Happening[] {
  // A vehicle silent for ten hours keeps only the first of the two, as the caller drops minutes
  // that have not yet come.
  return [4, 24].map((Hours) => ({ minute: vehicle.newest.minute + Hours * HOUR, Hours }));
}

function nightStarts({ messages }: Past): Happening[] {
  // A start is a message with the engine on right after one with it off. The comparison with false
  // keeps the first message out, since nothing is known of what came before it. LOCAL shifts the
  // minute to local time, so that the night runs from midnight up to, but not including, five
  // o'clock.
  return messages
    .filter(
      ({ isOn, minute }, index) => isOn && messages[index - 1]?.isOn === false && (minute + LOCAL) % DAY < 5 * HOUR,
    )
    .map(({ minute }) => ({ minute }));
}

export function addEventTypes({ db }: Sample): void {
  for (const [index, { name, text }] of eventTypes.entries()) {
    // Each language's text is wrapped as JSON with the single member mail, and goes into
    // MessageData.
    const templates = Object.entries(text).map(([language, mail]) => [
      language,
      JSON.stringify({ mail: mail as string }),
    ]);
    // No Id is given here, while events and wishes refer to position plus one: they count on these
    // rows being numbered from 1 in this order.
    db.create("event", "EventType", {
      Name: name,
      CustomOrder: index + 1,
      EventTypeTemplate: translations(Object.fromEntries(templates) as Partial<Names>, "MessageData"),
    });
  }
}

/** The event service writes its data as loosely as this: keys bare, in single or in double quotes. */
function loose(data: Record<string, string | number>, form: number): string {
  // Form 0 leaves keys bare, 1 and 2 put them in single or double quotes, and 3 changes from
  // member to member: {Plate: 'X', 'Speed': 90, "Time": '10:00'}. Numbers stay unquoted, and a
  // text with an apostrophe gets double quotes so that it doesn't end early.
  const members = Object.entries(data).map(([key, value], index) => {
    const quote = form === 2 || String(value).includes("'") ? '"' : "'";
    const written = typeof value === "number" ? value : `${quote}${value}${quote}`;
    const mark = ["", "'", '"'][form === 3 ? index % 3 : form];
    return `${mark}${key}${mark}: ${written}`;
  });
  return `{${members.join(", ")}}`;
}

/** Some machines' last month, told as their other pages tell it. */
export function addNotifications(sample: Sample, fleet: Fleet, faults: Faults): void {
  const { db, company } = sample;
  const random = sample.random("notifications");
  const now = Math.floor(fleet.now() / MINUTE);
  const since = now - 30 * DAY;
  const [geofences, faultNames] = ["GeofenceDefinition", "FaultTranslation"].map((type) => db.source("system", type));
  const active = fleet.products.filter((product) => product[COMPANY] === company && product["StatusId"] === 1);
  const events: { vehicle: Vehicle; type: number; happening: Happening }[] = [];
  for (const vehicle of active.flatMap((product) => fleet.of(product) ?? []).slice(0, 60)) {
    const rows = (type: string) => db.source("system", type).where("ProductId", vehicle.product["Id"]);
    const past = { vehicle, messages: vehicle.messages(since, now, HOUR), faults, rows, geofences, faultNames };
    for (const [type, { find }] of eventTypes.entries()) {
      // To follow vehicles across borders takes long, so few of them tell of all their exits.
      const [enough, each] = find === exits ? [25, Infinity] : [60, 4];
      // Tested before the vehicle is searched, which saves the work once a type has enough. The
      // last vehicle may still carry the count past the limit.
      if (events.filter((event) => event.type === type).length >= enough) continue;
      const found = find(past).filter(({ minute }) => minute > since && minute < now);
      // Keeps about four happenings a vehicle: of 40 found, each stays with a chance of 0.1. Four
      // or fewer all stay, and so do all exits, whose limit is Infinity.
      const some = found.filter(() => random() < each / found.length);
      events.push(...some.map((happening) => ({ vehicle, type, happening })));
    }
  }
  events.sort((a, b) => a.happening.minute - b.happening.minute);
  for (const [index, { vehicle, type, happening }] of events.entries()) {
    const { minute, ...data } = happening;
    // Counts back from the newest event, which gets 1. This relies on the sort above, and makes
    // the five newest unread.
    const fresh = events.length - index;
    const time = timeText(minute, vehicle.second);
    // The clock time shown in the message is local, unlike the row's own time above, to which
    // LOCAL is not added.
    const Time = utc((minute + LOCAL) * MINUTE).slice(11, 16);
    sample.add("event", "EventList", {
      EventTypeId: type + 1,
      DataObject: loose({ Plate: String(vehicle.product["Name"]), ...data, Time }, index % 4),
      SMSIsSent: random() < 0.7 ? 0 : 2,
      PushNotifyIsSent: fresh < 4 ? 1 : 2,
      EmailIsSent: fresh < 3 ? 1 : pick([0, 2], random()),
      Read: fresh <= 5 || random() < 0.1 ? 0 : 1,
      CreatedDateTime: time,
      UpdatedDateTime: time,
    });
  }
}

export function addWishes({ sample, users, products }: Customer, fleets: readonly Row[]): void {
  for (const [place, user] of users.slice(0, 8).entries())
    for (const type of eventTypes.keys()) {
      // All products, only chosen ones, or none: some of each.
      const wish = (channel: number) => (type + place + channel) % 3;
      // The three channels of one user and type always get three different values: type 0 gives
      // the first user 0, 1, 2 and the second 1, 2, 0.
      sample.add("event", "UserNotify", {
        UserId: user["Id"],
        EventTypeId: type + 1,
        IsSMS: wish(0),
        IsEmail: wish(1),
        IsPushNotify: wish(2),
      });
    }
  // The first user's own choices, shared by the products and fleets below. There must be at least
  // one user.
  const chosen = { UserId: users[0]["Id"], IsSMS: 0, IsEmail: 1, IsPushNotify: 1 };
  const active = products.filter(({ StatusId, DeviceId }) => StatusId === 1 && DeviceId);
  // By their place in eventTypes these are speeding, faults and maintenance.
  for (const { Id } of active.slice(0, 12))
    for (const EventTypeId of [1, 2, 4])
      sample.add("event", "ProductNotify", { ...chosen, ProductId: Id, EventTypeId });
  // So many others have chosen for the first fleet that a page of its settings has none of the user's own.
  for (const { Id } of fleets.slice(0, 1))
    for (const user of users.slice(1, 6))
      for (const type of eventTypes.keys())
        sample.add("event", "ProductGroupNotify", {
          UserId: user["Id"],
          ProductGroupId: Id,
          EventTypeId: type + 1,
          IsSMS: 1,
          IsEmail: type % 2,
          IsPushNotify: 0,
        });
  for (const { Id } of fleets.slice(0, 2))
    for (const EventTypeId of [1, 3])
      sample.add("event", "ProductGroupNotify", { ...chosen, ProductGroupId: Id, EventTypeId });
}
