/*
 * Supplies the special codecs that the FIELDS lists in RKOfferItem use, and the search for a
 * reward type. The codec for template names differs from the normal map codec in how it reads,
 * while the list codecs differ only in the kind they report.
 */
#include "core/commands/payloads/store/RKOfferItem.h"

#include <algorithm>

namespace payloads {
namespace {

using TemplateNames = RKOfferItem::ClientData::LayoutData::TemplateNames;

// The whole map is read before the first name is set, so a failed read leaves the defaults
// untouched. Reading {"vip": "A"} into {"default": "B"} gives both entries. The names pointer must
// point to a TemplateNames.
void AddNames(const Codec&, void* names, JsonReader& in, const JsonStyle& style) {
  for (auto& [marker, name] : ReadJson<TemplateNames>(in, style))
    static_cast<TemplateNames*>(names)->Set(marker, std::move(name));
}

using NamesCodec = base::detail::CodecFor<TemplateNames>;

// Reads a list either whole or not at all. If the codec's kind were `list`, Sieve would remove or replace
// single items that can't be read.
template <class T>
constexpr Codec AllOrNone() {
  using List = base::detail::CodecFor<std::vector<T>>;
  return {.kind = Codec::Kind::other,
          .read = List::Read,
          .write = List::Write,
          .copy = List::Copy,
          .item = base::detail::ItemCodec<T>};
}

}  // namespace

const Codec RKOfferItem::ClientData::LayoutData::addedNames{.kind = Codec::Kind::map,
                                                            .read = AddNames,
                                                            .write = NamesCodec::Write,
                                                            .copy = NamesCodec::Copy,
                                                            .item = base::detail::ItemCodec<std::string>};

// With constinit the codecs are set up at compile time, so they are ready even while other static
// objects are being initialized.
constinit const Codec RKOfferItem::allContents = AllOrNone<Reward>();
constinit const Codec RKOfferItem::wholePrice = AllOrNone<PriceContainer>();

bool RKOfferItem::ContainRewardType(RewardType rewardType) const {
  // Compares only the type of each reward. An offer without contents gives false.
  return std::ranges::find(contents, rewardType, &Reward::type) != contents.end();
}

}  // namespace payloads
