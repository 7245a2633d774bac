/*
 * Checks how an event's loosely written data and its template become one line of plain text.
 * `textGenerate` is tried by itself on placeholders, quoting and input it has to refuse by
 * throwing; `eventText` adds the choice of language and turns such a failure into a dash. The last
 * test runs both over the sample data.
 */
import { sampleData } from "../../sandbox/data/index.ts";
import { eventText, textGenerate } from "./event-text";
import type { EventList, EventTypeTemplate } from "./event/records";

const template = (mail: string) => JSON.stringify({ mail });

describe("textGenerate", () => {
  // Only the first letter of a key is raised before the lookup: `{{lower}}` asks for `Lower` and
  // finds nothing, and `{{ speed }}` begins with a space, so it stays blank too. Tags go before
  // the placeholders are filled, so markup from the data survives.
  it.each([
    ["<p>{{plate}} passed {{speed}} km/h at {{time}}</p>", "34 AB 12 passed 92.5 km/h at 10:45"],
    ["{{Speed}}, {{speed}}", "92.5, 92.5"],
    ["{{ speed }}|{{lower}}|{{none}}|{{nothing}}|{{__proto__}}", " | | | | "],
    ["{{on}} {{stops}}", "true A: 1,B"],
    ["{{markup}}", "<b>$&</b> {{speed}}"],
    ["5 < 6, {{speed", "5 < 6, {{speed"],
    ["a < b > c", "a  c"],
  ])("fills %s", (mail, text) => {
    const data = `{Plate: '34 AB 12', "Speed": 92.50, 'Time' : "10:45", lower: 1, Nothing: null, On: true,
      Stops: ['A: 1', "B"], Markup: '<b>$&</b> {{speed}}'}`;
    expect(textGenerate(template(mail), data)).toBe(text);
  });

  // A colon or brace inside a quoted text must not be taken for structure, and a `Text` within
  // another member must not answer for the outer one.
  it.each([
    [String.raw`{"Text": "say \"a: b\", it's \\ \u0131"}`, String.raw`say "a: b", it's \ ı`],
    [String.raw`{Text: 'say "a: b", it\'s \\ \u0131'}`, String.raw`say "a: b", it's \ ı`],
    [String.raw`{Text: "it\'s", Other: {Text: 'no'}}`, "it's"],
    [`{Other: '{Text: "no"}', Text: ''}`, ""],
  ])("reads the data %s", (data, text) => {
    expect(textGenerate(template("{{text}}"), data)).toBe(text);
  });

  // In the last case `alert(1)` has no colon behind it, so it gets no quotes and `JSON.parse`
  // refuses it.
  it.each([
    ["a template that is no JSON", "<p>Hello</p>", "{}"],
    ["a template without its message", `{"sms": "Hello"}`, "{}"],
    ["no data", template("Hello"), ""],
    ["a text that never ends", template("Hello"), `{Text: "it's}`],
    ["code in the data", template("Hello"), "{Text: alert(1)}"],
  ])("refuses %s", (_name, userTemplate, data) => {
    expect(() => textGenerate(userTemplate, data)).toThrow();
  });
});

describe("eventText", () => {
  const languages = { currentLanguage: "tr", defaultLanguage: "en" };
  const event = (DataObject: string, templates?: Partial<EventTypeTemplate>[]) =>
    ({ DataObject, EventType: { EventTypeTemplate: templates } }) as EventList;
  const english = { LanguageCode: "en", MessageData: template("{{speed}} reached") };
  const turkish = { LanguageCode: "tr", MessageData: template("{{speed}} oldu") };

  it("takes the template in the user's language, else in the company's", () => {
    expect(eventText(event("{Speed: 92}", [english, turkish]), languages)).toBe("92 oldu");
    expect(eventText(event("{Speed: 92}", [english]), languages)).toBe("92 reached");
  });

  it("gives a dash for an event that can't be read", () => {
    expect(eventText(event("{Speed: 92}"), languages)).toBe("-");
    expect(eventText(event("{Speed: ", [english]), languages)).toBe("-");
  });

  it("reads every notification of the sample data in each language", () => {
    const db = sampleData({ vehicles: 120, seed: "test", now: new Date("2026-03-14T10:30:00Z") });
    const events = db.source("event", "EventList").all() as unknown as EventList[];
    const texts = events.flatMap(({ DataObject, EventTypeId }) => {
      const templates = db.source("event", "EventTypeTemplate").where("EventTypeId", EventTypeId);
      return ["tr", "en", "es"].map((currentLanguage) =>
        eventText(event(DataObject, [...templates]), { currentLanguage, defaultLanguage: "tr" }),
      );
    });
    // Without events the next check would pass on an empty list. Three languages each make this
    // more than 100 events.
    expect(texts.length).toBeGreaterThan(300);
    // A placeholder without its member becomes a blank, which shows here as a doubled space or one
    // at either end.
    expect(texts.filter((text) => text === "-" || /\{\{| {2}|^ | $/.test(text))).toEqual([]);
  });
});
