#include "core/commands/payloads/store/RKOfferItem.h"

#include <algorithm>

namespace payloads {
namespace {

using TemplateNames = RKOfferItem::ClientData::LayoutData::TemplateNames;

void AddNames(const Codec&, void* names, JsonReader& in, const JsonStyle& style) {
  for (auto& [marker, name] : ReadJson<TemplateNames>(in, style))
    static_cast<TemplateNames*>(names)->Set(marker, std::move(name));
}

using NamesCodec = base::detail::CodecFor<TemplateNames>;
using ContentsCodec = base::detail::CodecFor<std::vector<Reward>>;

}  // namespace

const Codec RKOfferItem::ClientData::LayoutData::addedNames{.kind = Codec::Kind::map,
                                                            .read = AddNames,
                                                            .write = NamesCodec::Write,
                                                            .copy = NamesCodec::Copy,
                                                            .item = base::detail::ItemCodec<std::string>};

// Not of the kind `list`, from which single items may be left out.
const Codec RKOfferItem::allContents{.kind = Codec::Kind::other,
                                     .read = ContentsCodec::Read,
                                     .write = ContentsCodec::Write,
                                     .copy = ContentsCodec::Copy,
                                     .item = base::detail::ItemCodec<Reward>};

bool RKOfferItem::ContainRewardType(RewardType rewardType) const {
  return std::ranges::find(contents, rewardType, &Reward::type) != contents.end();
}

}  // namespace payloads
