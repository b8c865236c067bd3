/*
 * Completes a layout after its record is read: it copies the map keys into the groups and
 * elements, lists the elements of each group, and parses each element's meta according to its
 * type.
 */
#include "game/data/offers/RKOffersShowCaseLayout.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

void RKOffersShowCaseLayout::PrepareLayout() {
  for (auto& [groupName, group] : groups) {
    group.ident = groupName;
    // Without this, a second call would list each element twice.
    group.elements.clear();
  }
  for (auto& [number, element] : elements) {
    element.ident = number;
    // An element whose group name is empty or not in `groups` joins no list.
    if (Group* group = element.group.empty() ? nullptr : groups.Find(element.group))
      group->elements.push_back(number);
    // If parsing a meta throws, the library leaves out the whole layout, not just this element.
    if (element.type == Element::Type::block_header)
      element.blockHeaderMeta = FromJson<BlockHeaderTypeMeta>(element.meta);
    else if (element.type == Element::Type::offer_slot)
      element.offerSlotMeta = FromJson<OfferSlotTypeMeta>(element.meta);
    else if (element.type != Element::Type::debug)
      CustomLog::LogError(Format("no parser for layout meta of type {0}", element.type));
  }
}

void RKOffersShowCaseLayout::AfterRead() {
  PrepareLayout();
  client.ident = name;
}

}  // namespace data
