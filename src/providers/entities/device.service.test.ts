/*
 * Runs units and SIM cards together against the sandbox, since whether a card is free depends on
 * the units. The first test fits a card into a unit and the second compares the searches for
 * units, which differ in whether they include those a product carries.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { DeviceService } from "./device.service";
import { SimcardService } from "./simcard.service";

describe("DeviceService and SimcardService", () => {
  new TestSandbox();
  const query = () => new QueryBuilder().setSelect("*").setExpand("Simcard");
  const devices = () => TestBed.inject(DeviceService).setQueryBuilder(query());
  const simcards = () => TestBed.inject(SimcardService).setQueryBuilder(new QueryBuilder().setSelect("*"));

  it("puts a free card into a free unit", async () => {
    const card = await simcards().addSimcard({ TelNo: "+905550000001" });
    // The typed space is not in the stored number; "555000" is, inside "+905550000001".
    expect((await simcards().autoSearch("555 000")).map(({ Id }) => Id)).toEqual([card.Id]);

    const unit = await devices().addDevice({ SerialCode: "TK-ışık-1" });
    // The answer includes the card itself, though only its id was sent, because the query expands
    // `Simcard`.
    const fitted = await devices().updateDevice({ Id: unit.Id, SerialCode: unit.SerialCode, SimcardId: card.Id });
    expect(fitted.Simcard).toMatchObject({ TelNo: "+905550000001" });
    // "+90555000" begins this card's number, so the text still fits. The card is missing because
    // it now sits in a unit.
    expect(await simcards().autoSearch("+90555000")).toEqual([]);

    await simcards().updateSimcard({ TelNo: "+905550000002" }, card.Id);
    expect((await simcards().getEntity(card.Id)).data).toMatchObject({ TelNo: "+905550000002" });
  });

  it("finds units by their serial codes, the free ones alone where a product gets one", async () => {
    await devices().addDevice({ SerialCode: "TK-FREE" });
    // Picks a unit that some product carries, the very condition that `autoSearch` excludes. The
    // three searches below are told apart by it.
    const carried = (await devices().setQueryBuilder(query().setFilter("Product/any()")).fetch()).dataList[0];
    const found = async (search: keyof DeviceService, text: string) =>
      (await (devices()[search] as DeviceService["autoSearch"])(text)).map(({ SerialCode }) => SerialCode);

    // Lower case typed must find the code stored in capitals.
    expect(await found("autoSearch", "tk-free")).toEqual(["TK-FREE"]);
    expect(await found("autoSearch", carried.SerialCode)).toEqual([]);
    expect(await found("autoSearchForAllDevices", carried.SerialCode)).toEqual([carried.SerialCode]);
    expect(await found("deviceSearch", carried.SerialCode)).toEqual([carried.SerialCode]);
    // With no text to narrow the search, the limit of 50 rows is what bounds the answer.
    expect((await devices().deviceSearch("")).length).toBeLessThanOrEqual(50);
    expect((await found("getDevicesListWithoutCompany", "")).length).toBeGreaterThan(0);
  });
});
