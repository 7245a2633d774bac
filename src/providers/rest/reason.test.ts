/*
 * Checks which line users get for each kind of failure.
 */
import { TestBed } from "@angular/core/testing";

import { HttpError } from "~/models/http-error";
import { Texts } from "~/providers/texts/texts";
import { reasonOf } from "./reason";

it.each([
  ["a refusal by its status", new HttpError(500, "", ""), "Sunucu isteği reddetti (500)."],
  ["a lost answer as it was described", new HttpError(0, "Bağlantı yok.", ""), "Bağlantı yok."],
  ["an answer that can't be read as such", new HttpError(200, "<html>", ""), "unreadable"],
  ["whatever else goes wrong with it, too", new TypeError(), "unreadable"],
])("tells %s", (_what, error, text) => {
  // The table is built before a test runs, when nothing can be injected yet. Hence "unreadable" is
  // a marker there, exchanged here for the real text.
  const texts = TestBed.inject(Texts);
  expect(reasonOf(error, texts)).toBe(text === "unreadable" ? texts.own("unreadable") : text);
});
