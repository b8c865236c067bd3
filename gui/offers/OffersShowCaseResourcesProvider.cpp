#include "gui/offers/OffersShowCaseResourcesProvider.h"

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/offers/elements/BaseOfferElement.h"
#include "gui/offers/popup/SpecialOfferWindows.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

namespace {

using Self = OffersShowCaseResourcesProvider;
using LayoutData = RKOfferItem::ClientData::LayoutData;
using Template = Ref<SceneObject>;

const std::string DEFAULT_MARKER = "default", Bank = "GUI/OfferShowCase/", Dialogs = "GUI/GUIDialog/",
                  Widgets = "GUI/GUIWidget/SidebarOffersWidgets/";

Template Load(const std::string& path) { return TheTemplates().Find(path); }

// One with such a view.
template <class View>
bool Has(const std::string& path) {
  Template found = Load(path);
  return found && found->Get<View>();
}

const LayoutData& LayoutOf(const RKOfferItem& offer) {
  static const LayoutData none;
  return offer.client.layout ? *offer.client.layout : none;
}

// The name for the first of its markers that the player has, and the one for all players. Both are empty when
// the offer leaves them to its kind.
struct Choice {
  std::string name, marker = DEFAULT_MARKER, fallback;

  Choice(const RKOfferItem& offer, LayoutData::TemplateNames LayoutData::* kind) {
    const LayoutData::TemplateNames& names = LayoutOf(offer).*kind;
    const std::string* usual = names.Find(DEFAULT_MARKER);
    if (usual && *usual != (LayoutData().*kind).At(DEFAULT_MARKER)) name = fallback = *usual;
    LazyInjection<player::IPlayerMarkerService> markers;
    auto own = std::ranges::find_if(
        names, [&](const auto& one) { return one.key != DEFAULT_MARKER && markers->HasMarker(one.key); });
    if (own != names.end()) name = own->value, marker = own->key;
  }
  std::string PathIn(const std::string& folder) const { return folder + marker + "/" + name; }
  std::string FallbackPathIn(const std::string& folder) const {
    return folder + DEFAULT_MARKER + "/" + fallback;
  }
};

// The path of the first of the two that has a view of this kind. `what` is for the log.
template <class View>
std::optional<std::string> FindMarked(const Choice& choice, const std::string& folder, const char* what) {
  if (choice.name.empty()) return std::nullopt;
  auto missing = [&](const std::string& path, const char* next) {
    return Format("can not load {0} offer prefab with name: {1} -- fallback to default {2}", what, path,
                  next);
  };
  if (Has<View>(choice.PathIn(folder))) return choice.PathIn(folder);
  CustomLog::LogWarning(missing(choice.PathIn(folder), "marker"));
  if (choice.fallback.empty()) return std::nullopt;
  if (Has<View>(choice.FallbackPathIn(folder))) return choice.FallbackPathIn(folder);
  CustomLog::LogErrorWithRovlogs(missing(choice.FallbackPathIn(folder), "prefab"));
  return std::nullopt;
}

Template GetMarkedTemplate(const ProductWrapper& offer, const std::string& folder, const char* defaultName) {
  Choice choice(offer.offerItem(), &LayoutData::bank_template_name);
  if (auto path = FindMarked<BaseOfferElement>(choice, folder, "bank")) return Load(*path);
  std::string path = folder + DEFAULT_MARKER + "/" + defaultName;
  Template usual = Load(path);
  if (!usual)
    CustomLog::LogErrorWithRovlogs("fatal error - no default offer:: " + path +
                                   ", original offer:: " + choice.PathIn(folder));
  return usual;
}

Template GetBasePackTemplate(const ProductWrapper& offer) {
  if (std::string name = Choice(offer.offerItem(), &LayoutData::bank_template_name).name; !name.empty()) {
    if (Template named = Load(Bank + "HardOffers/" + name)) return named;
    CustomLog::LogWarning("can not load bank offer prefab with name: " + name +
                          " -- fallback to default offer:: " + offer.ident());
  }
  return Load(Bank + "HardOffers/DefaultHardOffer");
}

Template GetSubscriptionTemplate(const ProductWrapper& offer) {
  std::optional<SubscriptionType> type = SubscriptionOf(offer);
  if (!type)
    CustomLog::LogError("Unexpected subscribtion type: " +
                        (offer.contents().empty() ? "" : offer.contents()[0].item));
  bool isActive = type == SubscriptionType::ads_premium &&
                  LazyInjection<payments::ISubscriptionManager>()->IsActive(*type);
  return Load(Bank + (isActive ? "AdPremiumOffer_activated" : "AdPremiumOffer_notactivated"));
}

Template GetBattlePassTemplate() {
  bool isForSale = LazyInjection<rewards::IBattlePassManager>()->CanBuyPremiumPass();
  std::string path =
      Bank + (isForSale ? "BattlePassPremiumOffer_notactivated" : "BattlePassPremiumOffer_activated");
  Template found = Load(path);
  if (!found) CustomLog::LogError("can not find prefab:: " + path);
  return found;
}

}  // namespace

std::optional<SubscriptionType> SubscriptionOf(const ProductWrapper& offer) {
  return offer.contents().empty() ? std::nullopt : ParseEnum<SubscriptionType>(offer.contents()[0].item);
}

Template Self::GetLayoutElementTemplate(const RKOffersShowCaseLayout::Element& element,
                                        const ProductWrapper* offer) {
  using enum RKOffersShowCaseLayout::Element::Type;
  if (element.type == debug) return nullptr;
  if (!element.template_.empty()) {
    if (Template own = Load(element.template_)) return own;
    CustomLog::LogError("can not load layout prefab by path: " + element.template_ + ", trying default");
  }
  Template usual;
  if (element.type == offer_slot && offer)
    usual = GetOfferTemplate(*offer);
  else if (element.type == block_header)
    usual = Load(Bank + "DefaultBlockHeader");
  else
    CustomLog::LogError(Format("unexpected layoutElement type {0} use default", element.type));
  if (!usual) CustomLog::LogWarning(Format("can not load layout prefab ident: {0}", element.ident));
  return usual;
}

Template Self::GetOfferTemplate(const ProductWrapper& offer) {
  if (!offer.clientData().layout)
    return CustomLog::LogError("empty clientData in offer: " + offer.ident()), nullptr;
  switch (OfferType type = offer.clientData().layout->type) {
    case OfferType::base_pack:
      return GetBasePackTemplate(offer);
    case OfferType::special:
    case OfferType::doublePack:
      return GetSpecialPackTemplate(offer);
    case OfferType::adv_pack:
      return Load(Bank + "AdvOffer");
    case OfferType::guild_pack:
      return Load(Bank + "GuildOffer");
    case OfferType::subscribtion_pack:
      return GetSubscriptionTemplate(offer);
    case OfferType::bp_premium:
      return GetBattlePassTemplate();
    case OfferType::lootBox_pack:
      return GetMarkedTemplate(offer, Bank + "LootBoxPack/", "DefaultLootBoxPack");
    default:
      CustomLog::LogError(Format("Unexpected offer type: {0} for offer ident:: {1}", type, offer.ident()));
      return nullptr;
  }
}

Template Self::GetSpecialPackTemplate(const ProductWrapper& offer) {
  return GetMarkedTemplate(
      offer, Bank + "SpecialOffers/",
      offer.offerItem().IsDoubleOfferParent() ? "DefaultSpecialOffer_Double" : "DefaultSpecialOffer");
}

std::string Self::GetFullScreenTemplateName(const ProductWrapper& offer) {
  const std::string folder = "FullScreenOffers/";
  Choice choice(offer.offerItem(), &LayoutData::full_screen_offer_template_name);
  if (auto path = FindMarked<SpecialOfferWindowBase>(choice, Dialogs + folder, "full screen"))
    return path->substr(Dialogs.size());
  return folder + DEFAULT_MARKER +
         (offer.offerItem().IsDoubleOfferParent() ? "/DefaultSpecialOfferWindow_Double"
                                                  : "/DefaultSpecialOfferWindow");
}

Template Self::GetWidgetTemplate(const RKOfferItem& offer) {
  if (const std::string& name = LayoutOf(offer).widget_template_name; !name.empty()) {
    if (Template named = Load(Widgets + name)) return named;
    CustomLog::LogWarning("can not load offer widget " + Widgets + name + ", the default is used");
  }
  return Load(Widgets + "DefaultWidget");
}

}  // namespace offers_gui
