import { openFilled } from "./visit.mjs";

/** Puts a report of twelve charts on paper and gives the milliseconds from each press to the file. */
export async function saveDocuments() {
  const { page, end } = await openFilled("/reports/report-list");
  await page.getByRole("link", { name: /^Haftalık Yönetim Raporu/ }).click();
  await page.locator("zep-designed-chart").nth(11).waitFor();
  const times = [];
  for (let count = 0; count < 3; count++) {
    const begin = performance.now();
    const saving = page.waitForEvent("download");
    await page.getByRole("button", { name: "PDF olarak kaydet" }).click();
    await (await saving).path();
    times.push(performance.now() - begin);
  }
  await end();
  return times;
}
