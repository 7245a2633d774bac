/*
 * Checks that webLink adds https where no scheme stands, keeps ports, and gives undefined for
 * other schemes, fillers and missing text.
 */
import { webLink } from "./web-link";

it.each([
  ["dvn.example.com", "https://dvn.example.com/"],
  ["http://dvn.example.com/a", "http://dvn.example.com/a"],
  ["dvn.example.com:8080", "https://dvn.example.com:8080/"],
  ["javascript:alert(1)", undefined],
  ["mailto:a@example.com", undefined],
  ["-", undefined],
  ["", undefined],
  [null, undefined],
])("the web site %s leads to %s", (site, address) => expect(webLink(site)).toBe(address));
