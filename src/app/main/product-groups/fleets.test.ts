/*
 * Tests the page of fleets and its dialog through harnesses against a sandbox server with 200
 * vehicles. The tests change the tables directly to play other people at work, or hold back and
 * fail replies, and then check that the page settles on the right rows. Each test opens the page
 * itself and sets the shared window, which the helpers depend on. Because lists load on their own
 * time, expectations that follow a choice or a search are mostly wrapped in waitFor.
 */
import type { HarnessLoader } from "@angular/cdk/testing";

import { ZepProductChipsAutocompleteHarness } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepRecordDialogHarness } from "~/components/frames/zep-record-dialog.harness";
import { ZepSideListHarness } from "~/components/frames/zep-side-list.harness";
import { Abilities } from "~/models/abilities";
import { Response } from "~/models/response";
import type { Product } from "~/models/system/records";
import { ProductGroupService } from "~/providers/entities/product-group.service";
import { ProductService } from "~/providers/entities/product.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";

describe("fleets", () => {
  const back = new TestSandbox({ vehicles: 200 });
  let window: HarnessLoader;
  const find = finder(() => window);
  // Looks up the page and its table afresh at each call, so that waitFor sees the present rows and
  // not those of an earlier table.
  const rows = async () => (await (await find(ZepListPageHarness)).getTable()).getColumn(1);

  it("begin with ten rows each, and never show those of another", async () => {
    window = await openPage("/product-groups", [Abilities.groupView]);
    await vi.waitFor(async () => expect(await rows()).toHaveLength(10));
    const [list, fleets] = [await find(ZepListPageHarness), await find(ZepSideListHarness)];
    // The larger size belongs to the first fleet; the one chosen at the end must begin with ten
    // again.
    await (await list.getPaginator()).setPageSize(25);
    await vi.waitFor(async () => expect((await rows()).length).toBeGreaterThan(10));
    const first = await rows();
    // A reply that the test holds in its hand, so that it can arrive after another fleet has been
    // chosen.
    const late = Promise.withResolvers<Response<Product>>();
    vi.spyOn(ProductGroupService.prototype, "getProducts").mockReturnValueOnce(late.promise);
    await fleets.choose("Hafriyat Kamyonları");
    // The rows of the former fleet have to go at once, while the reply for the new one is still
    // due.
    await vi.waitFor(async () => expect(await rows()).toEqual([]));
    // Lets the third fleet fail, so that the page has no rows of its own when the late reply
    // comes.
    back.sandbox.switches.next({ path: "GetProductsByGroup", status: 500 });
    await fleets.choose("Ağır İş Makineleri");
    await vi.waitFor(async () => expect(await list.getFailure()).toBeTruthy());
    // Product 1 now arrives for a fleet that is no longer chosen. One frame is given to the page
    // to draw it, and still no row may appear.
    late.resolve(new Response([{ Id: 1 }], 200));
    await new Promise(requestAnimationFrame);
    expect(document.querySelectorAll("tr.row")).toHaveLength(0);
    await list.retry();
    await vi.waitFor(async () => expect(await rows()).toHaveLength(10));
    // The rows after the retry must be those of the third fleet and not the ones read at the
    // beginning.
    expect(first).not.toContain((await rows())[0]);
  });

  it("still have what was deleted, which is taken back but not lent out again", async () => {
    const gone = back.own("Product").find(({ StatusId }) => StatusId === 3)!;
    const fleets = back.table("ProductGroup");
    // The link tells which fleet the deleted product is still in, so that this fleet can be chosen
    // by name.
    const [{ GroupId }] = back.table("ProductGroupToProduct").where("ProductId", gone["Id"]);
    window = await openPage("/product-groups", [Abilities.groupView, Abilities.debtEdit]);
    await (await find(ZepSideListHarness)).choose(String(fleets.find(GroupId)!["Name"]));
    const list = await find(ZepListPageHarness);
    // Searches for the product until its row is the single one left, then returns the labels of
    // the buttons in it.
    const buttons = async () => {
      await list.search(String(gone["Name"]));
      await vi.waitFor(async () => expect(await rows()).toEqual([expect.stringContaining(String(gone["Name"]))]));
      return [...document.querySelectorAll("tr.row button")].map((button) => button.getAttribute("aria-label"));
    };
    expect(await buttons()).toEqual([`LCOD_LBL_END_DEBT: ${String(gone["Name"])}`]);
    const debts = back.table("Debt");
    debts.update(debts.where("ProductId", gone["Id"])[0], { DebtStatusId: 2 });
    // Clears the search and waits for several rows. Otherwise the next search would find its one
    // row already there and could read buttons from before the debt was changed.
    await list.search("");
    await vi.waitFor(async () => expect((await rows()).length).toBeGreaterThan(1));
    expect(await buttons()).toEqual([]);
  });

  it("offer what they lack without reading all that they have, and what was just taken out", async () => {
    const machines = back.own("Product").filter(({ StatusId }) => StatusId !== 3);
    const [fleet] = back.table("ProductGroup").where("Name", "Hafriyat Kamyonları");
    const [first, ...rest] = machines;
    const [GroupId, links] = [fleet["Id"], back.table("ProductGroupToProduct")];
    // Empties the fleet and then links each machine except the last two, so it is known exactly
    // what the picker has to offer.
    for (const link of links.where("GroupId", GroupId)) links.remove(link);
    for (const { Id } of [first, ...rest.slice(0, -2)]) links.insert({ GroupId, ProductId: Id });
    window = await openPage("/product-groups", [Abilities.groupView, Abilities.groupEdit]);
    await (await find(ZepSideListHarness)).choose("Hafriyat Kamyonları");
    await press("LCOD_LBL_EDIT");
    const picker = await find(ZepProductChipsAutocompleteHarness);
    await vi.waitFor(async () => expect((await picker.getChips()).length).toBeGreaterThan(50));
    // Set up after the chips have loaded, so it counts the requests made for the options and not
    // those for the members.
    const asked = vi.spyOn(ProductService.prototype, "find");
    // The text of an option goes on with keys that begin with LCOD; what stands before them is the
    // name.
    const offered = async () => (await picker.getOptions()).map((text) => text.split("LCOD")[0]);
    const lacking = rest.slice(-2).map(({ Name }) => String(Name));
    expect(await offered()).toEqual(lacking);
    expect(asked).toHaveBeenCalledOnce();
    await picker.removeChip(0);
    // The first chip, which is the first machine, was just taken out, and one of the two lacking
    // machines now goes in. On offer must then be the first machine again and the other lacking
    // one.
    await picker.pick(new RegExp(`^${lacking[0]}`), lacking[0]);
    await picker.type("");
    expect(await offered()).toEqual([first["Name"], lacking[1]]);
  });

  it("are put together by several people at once, and nobody undoes what another one did", async () => {
    window = await openPage("/product-groups", [Abilities.groupView, Abilities.groupAdd, Abilities.groupEdit]);
    // These are functions because the dialog is opened three times, and each opening needs new
    // harnesses.
    const dialog = () => find(ZepRecordDialogHarness);
    const picker = () => find(ZepProductChipsAutocompleteHarness);
    const name = () => find(ZepTextFieldHarness.with({ label: "LCOD_LBL_NAME" }));
    const [first, second, third] = back.own("Product").filter(({ StatusId }) => StatusId === 1);
    await press("LCOD_LBL_ADD");
    await (await name()).setValue("Night shift");
    for (const { Name } of [first, second]) await (await picker()).pick(new RegExp(`^${String(Name)}`), String(Name));
    await (await dialog()).press("LCOD_LBL_SAVE");
    await vi.waitFor(async () => expect(await (await find(ZepSideListHarness)).getNames()).toContain("Night shift"));

    await (await find(ZepSideListHarness)).choose("Night shift");
    await press("LCOD_LBL_EDIT");
    await vi.waitFor(async () => expect(await (await picker()).getChips()).toHaveLength(2));
    const [fleet] = back.table("ProductGroup").where("Name", "Night shift");
    const links = back.table("ProductGroupToProduct");
    const ids = () => links.where("GroupId", fleet["Id"]).map(({ ProductId }) => ProductId);
    // Someone else renames the fleet and adds a third product while the dialog is open with the
    // older state.
    back.table("ProductGroup").update(fleet, { Name: "Early shift" });
    links.insert({ GroupId: fleet["Id"], ProductId: third["Id"] });
    const reason = () => document.querySelector("product-group-dialog zep-note")?.textContent;
    // Two products are enough, so no reason is shown yet. Taking one out brings the note and
    // disables saving.
    expect(reason()).toBeUndefined();
    await (await picker()).removeChip(0);
    expect([await (await dialog()).isDisabled("LCOD_LBL_SAVE"), reason()]).toEqual([
      true,
      expect.stringContaining("en az iki"),
    ]);
    const fourth = back.own("Product").findLast(({ StatusId }) => StatusId === 1)!;
    await (await picker()).pick(new RegExp(`^${String(fourth["Name"])}`), String(fourth["Name"]));
    await (await dialog()).press("LCOD_LBL_SAVE");
    // The dialog knew the first and second product, lost the first and gained the fourth. The
    // third, added by the other person, must survive, which leaves second, third and fourth.
    await vi.waitFor(() => expect(ids()).toEqual([second["Id"], third["Id"], fourth["Id"]]));
    // The name was not touched in this dialog, so the newer one stays.
    expect(fleet["Name"]).toBe("Early shift");

    const names = async () => (await find(ZepSideListHarness)).getNames();
    await vi.waitFor(async () => expect(await names()).toContain("Early shift"));
    await (await find(ZepSideListHarness)).choose("Early shift");
    await press("LCOD_LBL_EDIT");
    await vi.waitFor(async () => expect(await (await picker()).getChips()).toHaveLength(3));
    // Now the fleet disappears while it is being edited. Saving cannot succeed, but the dialog
    // must stay open with the name that was typed.
    back.sandbox.db.table("system", "ProductGroup").remove(fleet);
    await (await name()).setValue("Day shift");
    await (await dialog()).press("LCOD_LBL_SAVE");
    expect(await (await name()).getValue()).toBe("Day shift");
    await (await dialog()).press("LCOD_LBL_CANCEL");
    // Cancelling stores nothing, and yet the side list must notice that the fleet is gone.
    await vi.waitFor(async () => expect(await names()).not.toContain("Early shift"));
  });
});
