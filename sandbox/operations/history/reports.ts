import type { Call, Handler } from "../../call.ts";
import { type Period, periodOf } from "../../period.ts";
import { type Cell, Refusal, type Row } from "../../store.ts";
import { branch } from "../system/tree.ts";
import { nameOf } from "../system/names.ts";
import { find, linked, rowsOf } from "../system/records.ts";
import { growth, overall, type Process, processes, readingsOf, throughTime } from "./figures.ts";

/** Results of chart reports: one series for each thing that is compared. */

interface Request {
  Ids: number[];
  /** The parameter; the product where parameters are compared. */
  ParameterId: number;
  ProductTypeId: number | null;
  MinDate: string | null;
  MaxDate: string | null;
}

interface Series {
  Id: number;
  Name: string;
  /** Points of time and value, or the one value of the whole period. */
  Data: number[][];
}

/** What ids can stand for: how the products behind one are found, and what it is called. */
interface Subject {
  products: (call: Call, id: Cell) => readonly Row[];
  name: (call: Call, id: Cell) => string;
}

const subjects: Record<string, Subject> = {
  product: {
    products: (call, id) => [find(call, "Product", id)].filter((product) => product !== undefined),
    name: (call, id) => String(find(call, "Product", id)?.["Name"] ?? ""),
  },
  unit: {
    products: (call, id) =>
      branch(call, "Unit", id).flatMap((unit) => behind(call, "Unit", unit["Id"], "ProductToUnitToUnitType")),
    name: (call, id) => String(find(call, "Unit", id)?.["ShortName"] ?? ""),
  },
  productGroup: {
    products: (call, id) => behind(call, "ProductGroup", id, "ProductGroupToProduct", "GroupId"),
    name: (call, id) => String(find(call, "ProductGroup", id)?.["Name"] ?? ""),
  },
  featureValue: {
    products: (call, id) => behind(call, "FeatureValue", id, "ProductToFeatureValue"),
    name: (call, id) => nameOf(call, "FeatureValue", id),
  },
};

function behind(call: Call, owner: string, id: Cell, links: string, field?: string): Row[] {
  return linked(call, "Product", rowsOf(call, owner, id, links, field));
}

/** One series for each unit, fleet or feature value. */
export function reportOver(kind: "unit" | "productGroup" | "featureValue"): Handler {
  return (call) => {
    const { Ids, ParameterId } = requestOf(call);
    return Ids.map((Id): Series => {
      const products = chosen(call, subjects[kind].products(call, Id));
      return { Id, Name: subjects[kind].name(call, Id), Data: figures(call, products, ParameterId) };
    });
  };
}

/** One series for each parameter of a product. */
export function reportOverParameters(call: Call): Series[] {
  const { Ids, ParameterId: product } = requestOf(call);
  const products = subjects["product"].products(call, product);
  return Ids.map((Id) => ({ Id, Name: String(Id), Data: figures(call, products, Id) }));
}

/** One series for each product behind the ids. */
export function reportOverProducts(call: Call): Series[] {
  const { ParameterId } = requestOf(call);
  return productsOf(call).map((product) => ({
    Id: product["Id"] as number,
    Name: String(product["Name"]),
    Data: figures(call, [product], ParameterId),
  }));
}

/** Litres burnt and hours worked in the period, by the counters of each product behind the ids. */
export function cardData(call: Call): { Name: string; ParameterId: number; Data: number[][] }[] {
  const period = periodFor(call);
  const cards = [
    { ParameterId: 40002, counter: 40002 },
    { ParameterId: 40000, counter: 95 },
  ];
  return productsOf(call).flatMap((product) =>
    cards.map(({ ParameterId, counter }) => {
      const [readings] = readingsOf(call, [product], counter, period);
      return { Name: String(product["Name"]), ParameterId, Data: [[growth(readings)]] };
    }),
  );
}

function productsOf(call: Call): Row[] {
  const selection = call.params["selectionType"] || "product";
  const subject = subjects[selection] as Subject | undefined;
  if (!subject) throw new Refusal(400, `There is no selectionType "${selection}".`);
  return chosen(
    call,
    requestOf(call).Ids.flatMap((id) => subject.products(call, id)),
  );
}

/** Each product once, of the type that the request names. */
function chosen(call: Call, products: readonly Row[]): Row[] {
  const { ProductTypeId: type } = requestOf(call);
  const types = type ? branch(call, "ProductType", type).map(({ Id }) => Id) : undefined;
  return [...new Set(products)].filter(
    ({ StatusId, ProductTypeId }) => StatusId !== 3 && (!types || types.includes(ProductTypeId)),
  );
}

function figures(call: Call, products: readonly Row[], parameter: number): number[][] {
  const name = (call.params["processType"] || "avg").toLowerCase();
  if (!(name in processes)) throw new Refusal(400, `There is no processType "${name}".`);
  const period = periodFor(call);
  const readings = readingsOf(call, products, parameter, period);
  return call.params["forAxisChart"] === "false"
    ? overall(readings, parameter, name as Process)
    : throughTime(readings, parameter, name as Process, period);
}

/** Today, when the request names no period. */
function periodFor(call: Call): Period {
  const { MinDate, MaxDate } = requestOf(call);
  const [start] = periodOf(0, MaxDate ?? call.now);
  return [MinDate ?? start, MaxDate ?? call.now];
}

function requestOf({ body }: Call): Request {
  return body as Request;
}
