import { test } from "node:test";

import { open } from "./client.mjs";

const stage = (name) => `/stage.html?of=${name}`;
const user = "admin@example.com";

test("A track stands on the map", async (t) => {
  const page = await open(t, stage("track"), { user });
  await page.getByRole("application", { name: "Harita" }).waitFor();
});
