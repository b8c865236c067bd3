/*
 * Copies the records of the raw food wagon lists into maps keyed by ident, so that a lookup needs
 * no search through a list.
 */
#include "game/data/games/WagonGameTemplate.h"

namespace data {

WagonGameTemplate::WagonGameTemplate(const WagonGameRawTemplate& raw) {
  for (const WagonDispenserTemplate& dispenser : raw.dispensers)
    dispensers.TryAdd(dispenser.ident, dispenser);
  for (const WagonWorkbenchTemplate& workbench : raw.workbenches)
    workbenches.TryAdd(workbench.ident, workbench);
  for (const WagonProductTemplate& product : raw.products) products.TryAdd(product.ident, product);
}

}  // namespace data
