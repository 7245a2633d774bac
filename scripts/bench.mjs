/*
 * Prepares packages, client and browser, then runs one benchmark after another and hands each list
 * of measurements to `report`, which prints a line for it. The browser measurements come from
 * modules under `./bench`; the sandbox is measured here, with `startSandbox` giving a signed-in
 * reader and `times` timing requests through it. A missed goal only shows as a word in the output
 * and the run goes on, whereas an error thrown by a step ends it.
 */
import { once } from "node:events";

import { launch, node } from "./setup/child.mjs";
import { installChromium } from "./setup/chromium.mjs";
import { buildClient } from "./setup/client.mjs";
import { installPackages } from "./setup/packages.mjs";

/** Measures what users and developers wait for, and prints it beside its goal. */
export default async function bench() {
  // These steps come before the benchmark modules, which are therefore loaded with `import()`
  // inside the function: static imports would be loaded before any of this had run.
  await installPackages();
  await buildClient();
  await installChromium();

  const { firstVisits } = await import("./bench/first-visit.mjs");
  const visits = await firstVisits("/login", 5);
  const scripts = visits.map((visit) => visit.scripts / 1000);
  report("Sign-in page: compressed scripts", scripts, 250, "kB");
  report(
    "  largest element, slow line and processor",
    visits.map((visit) => visit.largest),
    2500,
  );

  const { loadLists, workInLongList } = await import("./bench/list.mjs");
  // Only the heaviest page counts, so its size goes in as a list of one and no "longest" column is
  // printed.
  report("Largest list page: compressed scripts", [Math.max(...(await loadLists())) / 1000], 350, "kB");
  const list = await workInLongList();
  report("List page: new rows among 100,000", list.presses, 300);
  report("  longest task while working in it", [list.longestTask], 50);

  const { workInCatalogue } = await import("./bench/parameters.mjs");
  const catalogue = await workInCatalogue();
  report("20,000 parameter definitions: new rows", catalogue.rows, 300);
  report("  an opened editor", catalogue.editors, 300);
  report("  longest task while working in them", [catalogue.longestTask], 50);

  const { workWithTypes } = await import("./bench/product-types.mjs");
  const types = await workWithTypes();
  report("1,000 product types: the tree", types.tree, 200);
  report("  new rows among 30,000 parameters", types.rows, 300);
  report("  longest task while working with them", [types.longestTask], 50);

  const { workWithMachines } = await import("./bench/machines.mjs");
  const machines = await workWithMachines(10_000);
  report("10,000 machines: new rows of faults", machines.faults, 300);
  report("  of maintenance", machines.maintenance, 300);
  report("  longest task while working with them", [machines.longestTask], 50);

  const { workWithProducts } = await import("./bench/products.mjs");
  const products = await workWithProducts();
  report("100,000 products: new rows", products.rows, 300);
  report("10,000 products: the whole home page", products.home, 1000);
  report("  the dashboard of one", products.dashboards, 500);
  report("  longest task while working with them", [products.longestTask], 50);

  const { workWithUnits } = await import("./bench/units.mjs");
  const units = await workWithUnits();
  report("5,000 units: an opened branch", units.branches, 300);
  report("  new rows among 100,000 notifications", units.rows, 300);
  report("  longest task while working with them", [units.longestTask], 50);

  const { workWithOperators } = await import("./bench/operators.mjs");
  const operators = await workWithOperators();
  report("3,000 operators: what another one has", operators.rows, 300);
  report("  longest task from the opening on", [operators.longestTask], 50);

  const { followBreaches } = await import("./bench/geofences.mjs");
  const breaches = await followBreaches();
  report("A geofence with 40 vehicles: its breaches", breaches.rows, 300);
  report("  a route of 60 days", breaches.routes, 3000);
  report("  longest task while it is dragged and zoomed", [breaches.longestTask], 50);

  const { drawCharts, drawFleet } = await import("./bench/charts.mjs");
  const charts = await drawCharts();
  report("A chart of 10,000 points after its reply", charts.points, 200);
  report("  one of 300 lines, with their figures", charts.lines, 500);
  report("  longest task while the pointer is on them", [charts.longestTask], 50);
  const fleet = await drawFleet();
  report("A designed chart over 10,000 machines", fleet.pictures, 1000);
  report("  longest task once its reply is read", [fleet.longestTask], 200);

  const { saveDocuments } = await import("./bench/documents.mjs");
  report("A report of twelve charts on paper", await saveDocuments(), 5000);

  const { workOnMap } = await import("./bench/map.mjs");
  // Pairs of a number of vehicles and the goal in milliseconds for the first picture; the other
  // goals are the same for each size.
  for (const [vehicles, goal] of [
    [300, 700],
    [10_000, 700],
    [50_000, 2000],
  ]) {
    const map = await workOnMap(vehicles);
    report(`Live map, ${vehicles.toLocaleString("en")} vehicles: first picture`, [map.first], goal);
    report("  a frame while it is dragged", map.frames, 17);
    report("  longest task while dragged and zoomed", [map.longestTask], 50);
    // Without a goal the line shows the amount alone, with no verdict. The `undefined` is needed
    // to reach the unit behind it.
    report("  memory", [map.memory / 1e6], undefined, "MB");
    // The growth is a fraction, so 0.07 is printed as 7 %. A size for which none was measured gets
    // no line.
    if (map.growth !== undefined) report("  more memory after 500 vehicles were opened", [map.growth * 100], 10, "%");
  }

  const { goByPhone } = await import("./bench/phone.mjs");
  const phone = await goByPhone();
  report("Slow phone, 10,000 vehicles: a list", phone.list, 1500);
  report("  the map after the sign-in", phone.map, 8000);
  report("  the page of a product", phone.product, 2500);
  report("  a chart report", phone.chart, 3500);

  const small = await startSandbox(300);
  report("Sandbox with 300 vehicles: start", [small.time], 2000);
  // Stopped before the large sandbox starts, so that the two don't compete for the processor.
  small.stop();

  const large = await startSandbox(100_000);
  report("Sandbox with 100,000 vehicles: start", [large.time]);
  const detailed = `system-api/api/Products?$count=true&$expand=${expansion}&$top=25`;
  const orders = ["Name", "SerialNo desc", "CreatedTime", "Device/SerialCode desc", "ProductTypeId,Name desc"];
  // Each order also gets a page of its own, from `$skip=0` for the first to `$skip=100` for the
  // fifth, so no two requests are alike.
  const pages = orders.map((order, index) => `${detailed}&$skip=${index * 25}&$orderby=${order}`);
  report("  a sorted page of 25", await times(pages, large.read), 100);
  const overview = "system-api/api/Products/GetProductListCustom?$count=true&$orderby=CalculatedStatus desc&$top=25";
  const first = [0, 1, 2, 3, 4].map((index) => `${overview}&$skip=${index * 25}`);
  report("  a page of products, the running ones first", await times(first, large.read), 100);
  const searches = ["kaz", "06", "ışık", "TK-0", "vinç"].map((text) => `${detailed}&$skip=0&$filter=${search(text)}`);
  report("  a quick search", await times(searches, large.read), 300);
  large.stop();
}

/**
 * Stands below `bench` but is set by the time it is read, since the whole module has been
 * evaluated before an importer can call the function.
 */
const expansion = "Device,ProductType($expand=Icon,ProductTypeNameTranslation)";

/** The condition that the quick filter of a list makes of a text. */
function search(text) {
  // Turkish rules decide the capitals: "vinç" becomes "VİNÇ" with a dotted İ, and "ışık" becomes
  // "IŞIK".
  const upper = text.toLocaleUpperCase("tr");
  const contains = (field) =>
    `(contains(tolower(${field}), tolower('${text}')) or contains(tolower(${field}), '${upper}'))`;
  // A product type has its names in a list of translations, so `any` looks for one that is Turkish
  // and contains the text.
  const type = `ProductType/ProductTypeNameTranslation/any(c: c/LanguageCode eq 'tr' and ${contains("c/Value")})`;
  return [...["Name", "SerialNo", "Device/SerialCode"].map(contains), type].join(" or ");
}

/** A sandbox as `npm start` runs it, with the milliseconds until it could be used. */
async function startSandbox(vehicles) {
  const begin = performance.now();
  // Port 0 lets the system choose a free port, which is why the address has to be read from the
  // program's output.
  const program = launch(node, ["sandbox/main.ts", "--port", "0", "--vehicles", String(vehicles)], {
    stdio: ["ignore", "pipe", "inherit"],
  });
  let output = "";
  let address;
  // Makes the wait below fail if the program ends early, instead of lasting forever. `stop` later
  // causes the same rejection, but `Promise.race` has handled it by then, so it does no harm.
  const end = once(program, "close").then(() => Promise.reject(new Error("The sandbox ended before it stood.")));
  while (!(address = /http:\S+/.exec(output)?.[0]))
    output += await Promise.race([once(program.stdout, "data").then(String), end]);
  // Taken as soon as the address is printed, so the sign-in below doesn't count as part of the
  // start.
  const time = performance.now() - begin;

  const account = { username: "admin@example.com", password: "sandbox", companyId: "null", grant_type: "password" };
  const body = new URLSearchParams({ ...account, client_id: "a".repeat(32) });
  const { access_token: token } = await (await fetch(`${address}/auth-api/token`, { method: "POST", body })).json();
  const headers = { authorization: `Bearer ${token}` };
  const read = async (path) => {
    const reply = await fetch(`${address}/${path}`, { headers });
    // A refusal throws, so that a quick error reply can't pass for a quick page.
    if (!reply.ok) throw new Error(`${path}: ${reply.status} ${await reply.text()}`);
    return reply.json();
  };
  return { time, read, stop: () => program.kill() };
}

/**
 * Sends the requests one at a time, so that none waits behind another. Each time includes reading
 * and parsing the reply, because `read` ends with its JSON.
 */
async function times(paths, read) {
  const measured = [];
  for (const path of paths) {
    const begin = performance.now();
    await read(path);
    measured.push(performance.now() - begin);
  }
  return measured;
}

/** Prints the median of what was measured and the longest, and whether the median keeps its goal. */
function report(what, measured, goal, unit = "ms") {
  const amount = (value) => `${Math.round(value)} ${unit}`.padStart(8);
  // Compares as numbers, since the default order is that of texts and puts 1000 before 200.
  // `toSorted` leaves the caller's list as it was.
  const sorted = measured.toSorted((a, b) => a - b);
  // Of five values this takes the third; of an even number, the upper of the middle two.
  const median = sorted[Math.floor(sorted.length / 2)];
  const columns = [what.padEnd(44), amount(median)];
  // Compares the unrounded median, which must be below the goal: with a goal of 300, 299.6 is
  // printed as 300 ms and kept, while exactly 300 is missed.
  if (goal) columns.push(`goal ${amount(goal)}`, median < goal ? "kept  " : "MISSED");
  if (sorted.length > 1) columns.push(`longest ${amount(sorted.at(-1))}`);
  console.log(columns.join("  "));
}
