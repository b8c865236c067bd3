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
  std::vector<std::string> offer_idents;  // the offers that it can show
  FIELDS(offer_idents)
};

// One tab of the bank: its headers and places for offers, and the groups that arrange them.
struct RKOffersShowCaseLayout : LibraryEntry {
  struct ClientData {
    struct Tab {
      int32_t order = 0;
      std::string icon, title;
      FIELDS(order, icon, title)
    };

    std::vector<Requirement> reqs;
    Tab tab;
    std::string ident;  // in the library, always the layout's name
    FIELDS(reqs, tab, ident)
  };

  struct Element {
    MEMBER_ENUM(Type, int32_t, block_header = 0, debug, offer_slot)

    int32_t ident = 0;  // its number
    Type type = Type::block_header;
    Json meta;
    std::string template_;
    std::string group;  // may be empty
    std::string line;
    FIELDS(ident, type, meta, Also("prefab", template_), group, line)

    // `meta`, as the type reads it.
    std::optional<BlockHeaderTypeMeta> blockHeaderMeta;
    std::optional<OfferSlotTypeMeta> offerSlotMeta;
  };

  struct Group {
    int32_t spacing = 0, padding = 0;
    FIELDS(spacing, padding)

    std::string ident;              // its name
    std::vector<int32_t> elements;  // the numbers of those that name it
  };

  ClientData client;
  OrderedMap<int32_t, Element> elements;
  OrderedMap<std::string, Group> groups;
  FIELDS(client, elements, groups)

  // Fills in the idents, the groups' elements and the typed metas. A layout from elsewhere than the library
  // needs it too.
  void PrepareLayout();
  void AfterRead();
};

}  // namespace data
