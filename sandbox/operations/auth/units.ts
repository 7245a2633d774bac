import { type Call, type Handlers } from '../../call.ts';
import { type Cell, type Draft, Refusal } from '../../store.ts';
import { need } from '../access.ts';

/** The place of units in the tree and the roles that they may grant. Names and addresses are the system service's. */

export const units: Handlers = {
  'POST Units': (call) => {
    const unit = call.body as Draft;
    const { companyId } = call.session;
    if (unit['ParentId']) need(call, 'auth', 'Unit', unit['ParentId'] as Cell, 400);
    return [call.db.create('auth', 'Unit', { ...unit, Id: 0, CompanyId: companyId, $company: companyId })];
  },

  'PATCH Units/{id}': (call) => {
    const { unit, unitToRole } = call.body as { unit: Draft; unitToRole: Draft[] };
    const row = need(call, 'auth', 'Unit', call.keys['id']);
    if (isBelow(call, unit['ParentId'] as Cell | undefined, row['Id']))
      throw new Refusal(409, 'A unit cannot stand below itself.');
    call.db.table('auth', 'Unit').update(row, { ...unit, Id: row['Id'], CompanyId: row['CompanyId'] });
    call.db.replaceList('auth', 'Unit', row, 'UnitToRole', unitToRole);
    return [row];
  },
};

/** Whether a unit is the upper one or stands somewhere below it. */
function isBelow(call: Call, unit: Cell | undefined, upper: Cell): boolean {
  if (!unit) return false;
  return unit === upper || isBelow(call, need(call, 'auth', 'Unit', unit, 400)['ParentId'], upper);
}
