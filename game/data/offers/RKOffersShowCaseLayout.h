#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

struct BlockHeaderTypeMeta {
  std::string title_locale_key, font_color;
  std::optional<int32_t> font_size, size;
  FIELDS(title_locale_key, font_color, font_size, size)
};

struct OfferSlotTypeMeta {
  std::vector<std::string> offer_idents;  // the offers that the slot can show
  FIELDS(offer_idents)
};

// The layout of one tab of the bank, where offers are sold: headers and slots for offers, arranged in groups.
struct RKOffersShowCaseLayout : LibraryEntry {
  struct ClientData {
    struct Tab {
      int32_t order = 0;
      std::string icon, title;
      FIELDS(order, icon, title)
    };

    std::vector<Requirement> reqs;
    Tab tab;
    std::string ident;  // the layout's name
    FIELDS(reqs, tab, ident)
  };

  struct Element {
    MEMBER_ENUM(Type, int32_t, block_header = 0, debug, offer_slot)

    int32_t ident = 0;  // the element's number
    Type type = Type::block_header;
    Json meta;
    std::string template_;
    std::string group;  // empty: no group
    std::string line;
    FIELDS(ident, type, meta, Also("prefab", template_), group, line)

    // The parsed `meta` of a header or of a slot.
    std::optional<BlockHeaderTypeMeta> blockHeaderMeta;
    std::optional<OfferSlotTypeMeta> offerSlotMeta;
  };

  struct Group {
    int32_t spacing = 0, padding = 0;
    FIELDS(spacing, padding)

    std::string ident;              // the group's name
    std::vector<int32_t> elements;  // the numbers of the elements in this group
  };

  ClientData client;
  OrderedMap<int32_t, Element> elements;
  OrderedMap<std::string, Group> groups;
  FIELDS(client, elements, groups)

  // Sets those members of the elements and groups that aren't in the file. Called by AfterRead.
  void PrepareLayout();
  void AfterRead();
};

}  // namespace data
