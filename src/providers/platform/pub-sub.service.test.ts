/*
 * Changes the subscriptions in the middle of a publish: the running round keeps the array it began
 * with, as subscribe and unsubscribe each store a new one.
 */
import { PubSubService } from "./pub-sub.service";

describe("PubSubService", () => {
  it("calls whoever was subscribed when it began, once for each subscription", () => {
    const bus = new PubSubService();
    const calls: string[] = [];
    const leaving = (brand: string) => calls.push(`leaving ${brand}`);
    bus.subscribe("companyChanged", () => {
      calls.push("first");
      bus.unsubscribe("companyChanged", leaving);
      bus.subscribe("companyChanged", () => calls.push("late"));
    });
    bus.subscribe("companyChanged", leaving);
    bus.subscribe("companyChanged", leaving);
    bus.publish("companyChanged", "dvn");
    expect(calls.splice(0)).toEqual(["first", "leaving dvn", "leaving dvn"]);
    bus.publish("companyChanged", "dvn");
    // One unsubscribe has removed both entries of leaving. This round adds a second late callback,
    // which isn't called yet.
    expect(calls).toEqual(["first", "late"]);
  });
});
