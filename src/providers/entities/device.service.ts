/*
 * Stores telematics units in the system back end and finds them by serial code. Two searches build
 * their query with `searchQuery`, while the other two write the address by hand in
 * `searchSerialCode`. They differ in the units they cover: the free ones, those with or without a
 * product, or those of every company.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { searchQuery } from "~/models/query/search-query";
import type { Device } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The telematics units, known by their serial codes. */
@Service()
export class DeviceService extends AbstractService<Device> {
  constructor() {
    super(inject(SystemService), "Devices");
  }

  /**
   * The draft must bring its `Id`, because the record to change is chosen by it.
   */
  updateDevice(device: Draft<Device> & { Id: number }): Promise<Device> {
    return this.change(device.Id, device, {
      success: "LCOD_LBL_DEVICE_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_DEVICE",
    });
  }

  addDevice(device: Draft<Device>): Promise<Device> {
    return this.create(device, {
      success: "LCOD_LBL_DEVICE_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_DEVICE",
    });
  }

  /** Units that no product carries. */
  readonly autoSearch = (text?: string): Promise<Device[]> =>
    this.find(searchQuery(`${this.holds(text)} and not Product/any()`, { top: 100, expand: "Product,Simcard" }));

  /**
   * Leaves out the condition on products, so units already in use are found as well.
   */
  readonly autoSearchForAllDevices = (text?: string): Promise<Device[]> =>
    this.find(searchQuery(this.holds(text), { top: 100 }));

  readonly deviceSearch = (text?: string): Promise<Device[]> => this.searchSerialCode("Devices", text, 50);

  /** Units of every company. */
  readonly getDevicesListWithoutCompany = (text?: string): Promise<Device[]> =>
    this.searchSerialCode("Devices/GetDevicesListWithoutCompany", text, 100);

  /**
   * The parentheses keep the condition whole when `autoSearch` appends to it. In a filter `and`
   * binds tighter than `or`, so "a or b and not c" would let every match of "a" through.
   */
  private holds(text?: string): string {
    return `(${this.where.contains("SerialCode", text)})`;
  }

  /** The back end wants the number of rows without a start here. */
  private async searchSerialCode(endPoint: string, text: string | undefined, top: number): Promise<Device[]> {
    const filter = this.where.twoCase("SerialCode", text);
    // A `top` of 50 on "Devices" gives an address ending in `&$top=50`. Only the rows are
    // returned, not the count that is asked for with them.
    return this.readRows(`${endPoint}?$count=true&$filter=${filter}&$top=${top}`);
  }
}
