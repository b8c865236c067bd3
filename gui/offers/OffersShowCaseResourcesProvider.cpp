/*
 * Turns an offer into the template, or the template's name, that shows it in the bank, in a popup
 * or in the side bar. The type of the offer selects a folder and a default name, and for some
 * types the names in the offer's layout data are tried first. The names for bank and popup are
 * stored by marker, so players can see different templates for the same offer. The result can
 * still be empty, so callers have to check it.
 */
#include "gui/offers/OffersShowCaseResourcesProvider.h"

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/offers/elements/BaseOfferElement.h"
#include "gui/offers/hud/OfferWidgetViewPreset.h"
#include "gui/offers/popup/SpecialOfferWindows.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

namespace {

using LayoutData = RKOfferItem::ClientData::LayoutData;
using Template = Ref<SceneObject>;

const std::string DEFAULT_MARKER = "default", Bank = "GUI/OfferShowCase/", Dialogs = "GUI/GUIDialog/",
                  Widgets = "GUI/GUIWidget/SidebarOffersWidgets/";

Template Load(const std::string& path) { return TheTemplates().Find(path); }

const LayoutData& LayoutOf(const RKOfferItem& offer) {
  // Static, so that the returned reference stays valid after the call.
  static const LayoutData none;
  return offer.client.layout ? *offer.client.layout : none;
}

// The offer's templates with their markers: first the one for a marker that the player has, then the one for
// all players. Both are optional.
std::vector<std::pair<std::string, std::string>> NamesOf(const ProductWrapper& offer,
                                                         LayoutData::TemplateNames LayoutData::* place) {
  // `place` selects the map to read: the bank's names or those of the full-screen popup.
  const LayoutData::TemplateNames& names = LayoutOf(offer.offerItem()).*place;
  std::vector<std::pair<std::string, std::string>> found;
  LazyInjection<player::IPlayerMarkerService> markers;
  // Takes the first marker in the map's order that the player has. The default entry is skipped
  // here, since it is added below as the second choice.
  auto own = std::ranges::find_if(
      names, [&](const auto& one) { return one.key != DEFAULT_MARKER && markers->HasMarker(one.key); });
  if (own != names.end()) found.emplace_back(own->key, own->value);
  const std::string* usual = names.Find(DEFAULT_MARKER);
  // A name that equals the one in a fresh `LayoutData` is left out, as it says nothing specific to
  // this offer. The caller's own default is used then, and no failed load is logged.
  if (usual && *usual != (LayoutData().*place).At(DEFAULT_MARKER)) found.emplace_back(DEFAULT_MARKER, *usual);
  return found;
}

// Returns the path of the first template that the offer names and that contains a `View`. If there is none,
// returns the path of the default template.
template <class View>
std::string PathOf(const ProductWrapper& offer, LayoutData::TemplateNames LayoutData::* place,
                   const std::string& folder, const std::string& usual) {
  for (const auto& [marker, name] : NamesOf(offer, place)) {
    // The folder "GUI/OfferShowCase/SpecialOffers/", the marker "default" and the name "X" give
    // "GUI/OfferShowCase/SpecialOffers/default/X".
    const std::string path = folder + marker + "/" + name;
    if (Template found = Load(path); found && found->Get<View>()) return path;
    const std::string complaint = "can not load offer prefab with name: " + path + " -- fallback to default";
    // A missing default concerns all players and is logged as an error. A missing template for a
    // marker is just a warning, since the default may still be tried.
    if (marker == DEFAULT_MARKER)
      CustomLog::LogErrorWithRovlogs(complaint);
    else
      CustomLog::LogWarning(complaint);
  }
  // This path is returned unchecked, so loading it can still fail.
  return folder + DEFAULT_MARKER + "/" + usual;
}

Template GetMarkedTemplate(const ProductWrapper& offer, const std::string& folder, const std::string& usual) {
  return Load(PathOf<BaseOfferElement>(offer, &LayoutData::bank_template_name, folder, usual));
}

Template GetBasePackTemplate(const ProductWrapper& offer) {
  // Base packs lie directly in the HardOffers folder: the marker decides which name is tried first
  // but isn't part of the path.
  for (const auto& [marker, name] : NamesOf(offer, &LayoutData::bank_template_name)) {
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
  // An empty `type` doesn't equal `ads_premium`, so `*type` is read only when there is a value.
  bool isActive = type == SubscriptionType::ads_premium &&
                  LazyInjection<payments::ISubscriptionManager>()->IsActive(*type);
  return Load(Bank + (isActive ? "AdPremiumOffer_activated" : "AdPremiumOffer_notactivated"));
}

Template GetBattlePassTemplate() {
  // A pass that can't be bought, for whatever reason, gets the activated template.
  bool isForSale = LazyInjection<rewards::IBattlePassManager>()->CanBuyPremiumPass();
  std::string path =
      Bank + (isForSale ? "BattlePassPremiumOffer_notactivated" : "BattlePassPremiumOffer_activated");
  Template found = Load(path);
  if (!found) CustomLog::LogError("can not find prefab:: " + path);
  return found;
}

}  // namespace

// The type is parsed from the item of the first content; further contents are ignored.
std::optional<SubscriptionType> SubscriptionOf(const ProductWrapper& offer) {
  return offer.contents().empty() ? std::nullopt : ParseEnum<SubscriptionType>(offer.contents()[0].item);
}

Template OffersShowCaseResourcesProvider::GetLayoutElementTemplate(
    const RKOffersShowCaseLayout::Element& element, const ProductWrapper* offer) {
  using enum RKOffersShowCaseLayout::Element::Type;
  if (element.type == debug) return nullptr;
  // A template named by the layout element wins over the one for the offer's type. If it can't be
  // loaded, the choice by type below still applies.
  if (!element.template_.empty()) {
    if (Template own = Load(element.template_)) return own;
    CustomLog::LogError("can not load layout prefab by path: " + element.template_ + ", trying default");
  }
  Template usual;
  // A slot without an offer matches neither branch and ends up with no template.
  if (element.type == offer_slot && offer)
    usual = GetOfferTemplate(*offer);
  else if (element.type == block_header)
    usual = Load(Bank + "DefaultBlockHeader");
  else
    CustomLog::LogError(Format("unexpected layoutElement type {0} use default", element.type));
  if (!usual) CustomLog::LogWarning(Format("can not load layout prefab ident: {0}", element.ident));
  return usual;
}

Template OffersShowCaseResourcesProvider::GetOfferTemplate(const ProductWrapper& offer) {
  if (!offer.clientData().layout) {
    CustomLog::LogError("empty clientData in offer: " + offer.ident());
    return nullptr;
  }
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

Template OffersShowCaseResourcesProvider::GetSpecialPackTemplate(const ProductWrapper& offer) {
  return GetMarkedTemplate(
      offer, Bank + "SpecialOffers/",
      offer.offerItem().IsDoubleOfferParent() ? "DefaultSpecialOffer_Double" : "DefaultSpecialOffer");
}

// `PathOf` needs the full path to load and check the template, but the result is relative to the
// dialogs' folder. For example, "GUI/GUIDialog/FullScreenOffers/default/DefaultSpecialOfferWindow"
// loses its first 14 characters and becomes "FullScreenOffers/default/DefaultSpecialOfferWindow".
std::string OffersShowCaseResourcesProvider::GetFullScreenTemplateName(const ProductWrapper& offer) {
  return PathOf<SpecialOfferWindowBase>(
             offer, &LayoutData::full_screen_offer_template_name, Dialogs + "FullScreenOffers/",
             offer.offerItem().IsDoubleOfferParent() ? "DefaultSpecialOfferWindow_Double"
                                                     : "DefaultSpecialOfferWindow")
      .substr(Dialogs.size());
}

Template OffersShowCaseResourcesProvider::GetWidgetTemplate(const RKOfferItem& offer) {
  if (const std::string& name = LayoutOf(offer).widget_template_name; !name.empty()) {
    // A named widget must also carry the preset, or the default one replaces it. Markers play no
    // part here.
    if (Template named = Load(Widgets + name); named && named->Get<OfferWidgetViewPreset>()) return named;
    CustomLog::LogWarning("can not load offer widget " + Widgets + name + ", the default is used");
  }
  return Load(Widgets + "DefaultWidget");
}

}  // namespace offers_gui
