import { type Draft, type Row, utc } from "../store.ts";
import type { Customer } from "./customer.ts";
import { type Names, pick, type Sample, translations } from "./sample.ts";
import { unitsOf } from "./units.ts";

/** Events that people are told about, what was sent lately, and who wants to hear of what. */

/** What an event can tell of: which product, where and when, and a chance from 0 to 1 for the rest. */
interface Occasion {
  Plate: string;
  Area: string;
  Time: string;
  chance: number;
}

interface EventType {
  /** Text key or plain name. */
  name: string;
  text: Names;
  data: (occasion: Occasion) => Record<string, string | number>;
}

// prettier-ignore
const eventTypes: readonly EventType[] = [
  { name: 'LCOD_LBL_EVENT_SPEEDING', data: ({ Plate, Time, chance }) => ({ Plate, Speed: Math.round(92 + chance * 30), Time }),
    text: { tr: '<p><b>{{plate}}</b> saat {{time}} itibarıyla {{speed}} km/sa hıza ulaştı</p>', en: '<p><b>{{plate}}</b> reached {{speed}} km/h at {{time}}</p>', es: '<p><b>{{plate}}</b> alcanzó {{speed}} km/h a las {{time}}</p>' } },
  { name: 'LCOD_LBL_EVENT_FAULT', data: ({ Plate, chance }) => ({ Plate, Code: `SPN ${pick([100, 110, 168, 1761], chance)} : FMI ${pick([1, 3, 18], chance)}` }),
    text: { tr: '<p>{{plate}} yeni bir arıza bildirdi: {{code}}</p>', en: '<p>{{plate}} reported a new fault: {{code}}</p>', es: '<p>{{plate}} comunicó una avería nueva: {{code}}</p>' } },
  { name: 'LCOD_LBL_EVENT_GEOFENCE', data: ({ Plate, Area, Time }) => ({ Plate, Area, Time }),
    text: { tr: '<p>{{plate}}, {{area}} dışına çıktı ({{time}})</p>', en: '<p>{{plate}} left {{area}} ({{time}})</p>', es: '<p>{{plate}} salió de {{area}} ({{time}})</p>' } },
  { name: 'LCOD_LBL_EVENT_MAINTENANCE', data: ({ Plate, chance }) => ({ Plate, Hours: Math.round(chance * 25) }),
    text: { tr: '<p>{{plate}} bakımına {{hours}} saat kaldı</p>', en: '<p>{{plate}} is due for maintenance in {{hours}} hours</p>', es: '<p>Faltan {{hours}} horas para el mantenimiento de {{plate}}</p>' } },
  { name: 'LCOD_LBL_EVENT_FUEL_DROP', data: ({ Plate, Time, chance }) => ({ Plate, Liters: Math.round(30 + chance * 90), Time }),
    text: { tr: '<p>{{plate}} deposunda {{time}} itibarıyla {{liters}} litre ani düşüş</p>', en: '<p>{{plate}} lost {{liters}} liters of fuel at {{time}}</p>', es: '<p>{{plate}} perdió {{liters}} litros de combustible a las {{time}}</p>' } },
  { name: 'LCOD_LBL_EVENT_NO_CONNECTION', data: ({ Plate, chance }) => ({ Plate, Hours: 4 + Math.round(chance * 20) }),
    text: { tr: '<p>{{plate}} {{hours}} saattir veri göndermiyor</p>', en: '<p>{{plate}} has sent nothing for {{hours}} hours</p>', es: '<p>{{plate}} no envía datos desde hace {{hours}} horas</p>' } },
  { name: 'Mesai Dışı Çalışma', data: ({ Plate, Time }) => ({ Plate, Time }),
    text: { tr: '<p>{{plate}} saat {{time}} itibarıyla çalıştırıldı</p>', en: '<p>{{plate}} was started at {{time}}</p>', es: '<p>{{plate}} se puso en marcha a las {{time}}</p>' } },
];

/** It has no templates yet, so its notifications say nothing. */
const wordless = "Sürücü Kartı Takılmadı";

/** Wall time of the country that the company works in, three hours ahead of UTC all year. */
function clock(time: string): string {
  return utc(Date.parse(time) + 3 * 3_600_000).slice(11, 16);
}

export function addEventTypes({ db }: Sample): void {
  for (const [index, { name, text }] of eventTypes.entries()) {
    const templates = Object.entries(text).map(([language, mail]) => [
      language,
      JSON.stringify({ mail: mail as string }),
    ]);
    db.create("event", "EventType", {
      Name: name,
      CustomOrder: index + 1,
      EventTypeTemplate: translations(Object.fromEntries(templates) as Partial<Names>, "MessageData"),
    });
  }
  db.create("event", "EventType", { Name: wordless, CustomOrder: eventTypes.length + 1 });
}

/** What isn't as it should be, by the place from the newest on. */
const oddities: Readonly<Record<number, Draft>> = {
  7: { UpdatedDateTime: null },
  9: { EventTypeId: 3, DataObject: "{Plate: '34 MGZ 536', Area: '<b>x</b> Deposu', Time: '05:16'}" },
  12: { DataObject: "{Plate: '34 MGZ 536" },
  14: { EventTypeId: eventTypes.length + 1 },
};

/** The event service writes its data as loosely as this: keys bare, in single or in double quotes. */
function loose(data: Record<string, string | number>, form: number): string {
  const members = Object.entries(data).map(([key, value], index) => {
    const quote = form === 2 || String(value).includes("'") ? '"' : "'";
    const written = typeof value === "number" ? value : `${quote}${value}${quote}`;
    const mark = ["", "'", '"'][form === 3 ? index % 3 : form];
    return `${mark}${key}${mark}: ${written}`;
  });
  return `{${members.join(", ")}}`;
}

export function addNotifications({ sample, users, products }: Customer, fleets: readonly Row[]): void {
  const random = sample.random("notifications");
  const active = products.filter(({ StatusId, DeviceId }) => StatusId === 1 && DeviceId).slice(0, 1000);
  const areas = unitsOf(sample.company)
    .filter(({ kinds }) => !kinds.includes("region"))
    .map(({ name }) => `${name} Sınırı`);
  const count = Math.min(360, active.length * 2);
  for (let index = 0; index < count; index++) {
    const type = Math.floor(random() ** 1.3 * eventTypes.length);
    const ago = ((count - index) * 24 * 30) / count;
    const fresh = count - index;
    const occasion = {
      Plate: String(pick(active, random())["Name"]),
      Area: pick(areas, random()),
      Time: clock(sample.hour(ago)),
      chance: random(),
    };
    sample.add("event", "EventList", {
      EventTypeId: type + 1,
      DataObject: loose(eventTypes[type].data(occasion), index % 4),
      SMSIsSent: random() < 0.7 ? 0 : 2,
      PushNotifyIsSent: fresh < 4 ? 1 : 2,
      EmailIsSent: fresh < 3 ? 1 : pick([0, 2], random()),
      Read: fresh <= 5 || random() < 0.1 ? 0 : 1,
      CreatedDateTime: sample.hour(ago),
      UpdatedDateTime: sample.hour(ago - 0.01),
      ...oddities[fresh],
    });
  }
  addWishes(sample, users, active, fleets);
}

function addWishes(sample: Sample, users: readonly Row[], products: readonly Row[], fleets: readonly Row[]): void {
  for (const [place, user] of users.slice(0, 8).entries())
    for (const type of eventTypes.keys()) {
      // All products, only chosen ones, or none: some of each.
      const wish = (channel: number) => (type + place + channel) % 3;
      sample.add("event", "UserNotify", {
        UserId: user["Id"],
        EventTypeId: type + 1,
        IsSMS: wish(0),
        IsEmail: wish(1),
        IsPushNotify: wish(2),
      });
    }
  const chosen = { UserId: users[0]["Id"], IsSMS: 0, IsEmail: 1, IsPushNotify: 1 };
  for (const { Id } of products.slice(0, 12))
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
