/*
 * Builds the bank's list of offers from the layout data and rebuilds it completely on each
 * `Refresh`. Groups are stacked from top to bottom, and a group holds single offers, rows of
 * offers and headers. Each element is a copy of the template that the resources provider picks,
 * and `InitOfferSlot` fills it by the type of the offer. Two pieces of state tie the steps
 * together: the offers that the player had turned to, saved before the old list goes, and
 * `_offerToFocus`, a view with a notification.
 */
#include "gui/offers/bank/OfferShowCaseConstructor.h"

#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/device/Preferences.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/offers/OffersShowCaseResourcesProvider.h"
#include "gui/offers/elements/Cells.h"
#include "gui/offers/elements/CompactOffer.h"
#include "gui/offers/elements/Packs.h"
#include "gui/offers/elements/Premiums.h"
#include "gui/offers/elements/SpecialOffers.h"
#include "gui/rewards/pass/BattlePassWindowPresenter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

namespace {

using Provider = OffersShowCaseResourcesProvider;

// Finds the view on the template's copy. If the template has another kind of view, this logs an
// error and returns null, and the callers leave the copy as it is.
template <class View>
Ref<View> ViewOf(const SceneObject& view, const ProductWrapper& offer) {
  Ref<View> found = view.Get<View>();
  if (!found)
    CustomLog::LogError(Format("can not find {0} component in:: {1} with prefab:: {2}", NameOfType<View>(),
                               offer.ident(), view.name()));
  return found;
}

// How to show the offer; default values if it has no data of the type `Meta`.
template <class Meta>
Meta MetaOf(const ProductWrapper& offer) {
  return offer.meta<Meta>() ? *offer.meta<Meta>() : Meta();
}

void SetAdPremiumSeen(bool isSeen) { ThePreferences().SetInt(NotificationHelper::MENU_AD_PREMIUM, isSeen); }

}  // namespace

bool OfferShowCaseConstructor::Refresh(RectTransform& root, const OffersShowCaseData& data) {
  // Has to come first, as it reads the pages from the views that are removed below.
  RememberPages();
  // The groups are destroyed at the end of the frame, because one of their buttons may have caused this call.
  for (const Ref<OfferGroupCell>& group : std::exchange(_groups, {})) {
    // Hidden at once, since otherwise the old groups would be seen together with the new ones
    // until the frame ends.
    group->object().SetActive(false);
    group->object().Destroy();
  }
  // Cleared because it belongs to the old list. Filling the new special and double offers can set
  // it again.
  _offerToFocus = {};
  float height = 0;
  for (const GroupData& group : data.groups) {
    RectTransform& cell = _groups.emplace_back(CreateGroup(group, root.object()))->rectTransform();
    // Groups go downwards, so y is negative. With heights of 300 and 200, the second group is at
    // -300 and the root becomes 500 high.
    PlaceTopLeft(cell, {0, -height});
    height += cell.height();
  }
  root.SetHeight(height);
  return !data.Empty();
}

// Several offers can share a place, and the player turns from one to the next. Remembers which of them he
// sees, so that the new list shows the same ones and he doesn't buy a wrong one.
void OfferShowCaseConstructor::RememberPages() {
  _turnedTo.clear();
  for (const Ref<OfferGroupCell>& group : _groups) {
    for (const auto& view : group->object().GetAllInChildren<CompactBankSpecialOffer>())
      if (!view->allOffers().empty())  // empty if the template is for another type of offer
        _turnedTo.insert(view->allOffers().at(view->currentIndex())->ident());
    // A pair has just two sides, so an entry is needed only when the second one is in front.
    for (const auto& pair : group->object().GetAllInChildren<DoubleOfferBankSpecialOffer>())
      if (pair->isSecondInFront()) _turnedTo.insert(pair->scrollIdent());
  }
}

// Offers with the same non-empty `line` form a row, at the place of the first of them.
Ref<OfferGroupCell> OfferShowCaseConstructor::CreateGroup(const GroupData& group, SceneObject& root) {
  auto cell = TheTemplates().Copy<OfferGroupCell>(OfferGroupCell::LoadPath, &root);
  cell->object().SetName(group.ident);
  std::set<std::string> lines;
  for (const OfferData& item : group.offers) {
    const std::string& line = item.layout->line;
    // `insert` fails for a line that was met before. With three offers whose lines are "a", none
    // and "a", the first creates the row, the second stands alone, and the third is skipped
    // because `CreateLine` has already dealt with it.
    if (!line.empty() && !lines.insert(line).second) continue;
    if (auto made =
            line.empty() ? CreateOffer(item, cell->object()) : CreateLine(group, line, cell->object()))
      cell->Add(made);
  }
  // Comes after the last `Add`, and before the caller reads the cell's height.
  cell->Refresh(float(group.spacing), float(group.padding));
  return cell;
}

Ref<BaseOfferElement> OfferShowCaseConstructor::CreateLine(const GroupData& group, const std::string& line,
                                                           SceneObject& parent) {
  auto cell = TheTemplates().Copy<OfferLineCell>(OfferLineCell::LoadPath, &parent);
  cell->object().SetName(line);
  // Searches the whole group, so the offers of a row needn't follow each other in the data.
  for (const OfferData& item : group.offers)
    if (auto made = item.layout->line == line ? CreateOffer(item, cell->object()) : nullptr) cell->Add(made);
  cell->Refresh();
  return cell;
}

Ref<BaseOfferElement> OfferShowCaseConstructor::CreateOffer(const OfferData& item, SceneObject& parent) {
  const RKOffersShowCaseLayout::Element& element = *item.layout;
  ProductPtr offer = item.maxPriorityProduct();
  Ref<SceneObject> original = Provider::GetLayoutElementTemplate(element, offer.get());
  // Checked on the original, before anything is copied, so a failure leaves no stray object in the
  // list.
  if (!original || !original->Get<BaseOfferElement>()) return nullptr;
  auto view = Copy(original->Get<BaseOfferElement>(), &parent);
  if (offer) {
    InitOfferSlot(view->object(), item);
    view->SetIdentForScroll(offer->ident());
    view->object().SetName(offer->ident());
  } else if (!element.blockHeaderMeta) {
    CustomLog::LogError(Format("no init for {0}", element.type));
  } else if (Ref<BlockHeader> header = view.As<BlockHeader>()) {
    header->Init(*element.blockHeaderMeta);
  } else {
    CustomLog::LogError(Format("can not find {0} component in elementLayout:: {1} with prefab:: {2}",
                               "BlockHeader", element.ident, view->object().name()));
  }
  return view;
}

// ---- the views of the different types of offers

void OfferShowCaseConstructor::InitOfferSlot(SceneObject& view, const OfferData& item) {
  // Expects at least one product in the slot. The type of the first decides how the whole slot is
  // shown.
  const ProductWrapper& offer = *item.allSlotProducts.front();
  if (!offer.clientData().layout) return CustomLog::LogError("empty clientData in offer: " + offer.ident());
  switch (OfferType type = offer.clientData().layout->type) {
    case OfferType::base_pack:
      if (auto pack = ViewOf<HardOffer>(view, offer))
        pack->Init(MetaOf<BasePackMetaType>(offer), offer, _actions.buy);
      return;
    case OfferType::special:
      return InitSpecialOffer(view, item);
    case OfferType::doublePack:
      if (auto pair = ViewOf<DoubleOfferBankSpecialOffer>(view, offer)) {
        // The last argument tells the pair whether the player had turned to its second offer
        // before the refresh.
        pair->Init(offer, _actions.buy, _turnedTo.contains(offer.ident()));
        // The first view with a notification keeps the focus; later ones don't replace it.
        if (pair->hasNotification() && !_offerToFocus) _offerToFocus = pair;
      }
      return;
    case OfferType::adv_pack:
      if (auto video = ViewOf<AdvOffer>(view, offer)) video->Init(offer, _actions.showAd);
      return;
    case OfferType::guild_pack:
      if (auto pack = ViewOf<GuildOffer>(view, offer))
        pack->Init(MetaOf<GuildPackMetaType>(offer), offer, _actions.buyGuildOffer);
      return;
    case OfferType::subscribtion_pack:
      return InitSubscribtionOffer(view, offer);
    case OfferType::bp_premium:
      return InitBattlePassOffer(view, offer);
    case OfferType::lootBox_pack:
      if (auto pack = ViewOf<LootBoxPackOffer>(view, offer))
        pack->InitCurrentOffer(MetaOf<SpecialOfferMetaType>(offer), offer, _actions.buy);
      return;
    default:
      CustomLog::LogError(Format("unexpected offer type:: {0}", type));
  }
}

void OfferShowCaseConstructor::InitSpecialOffer(SceneObject& view, const OfferData& item) {
  const ProductWrapper& offer = *item.allSlotProducts.front();
  // Looked up with `Get` instead of `ViewOf`, because a special offer without this view is normal
  // and must not log an error.
  if (auto starter = view.Get<StarterPackOffer>())
    return starter->Init(MetaOf<SpecialOfferMetaType>(offer), offer, _actions.buy);
  auto compact = ViewOf<CompactBankSpecialOffer>(view, offer);
  if (!compact) return;
  compact->onRotate.Add(this, &OfferShowCaseConstructor::OnChangeCompactOffer);
  compact->Init(item.allSlotProducts, _actions.buy);
  const auto& pages = item.allSlotProducts;
  // Looks for a page that the player had turned to. If the slot shows page 0 and page 2 was
  // remembered, the offset is 2 and the change is made without animation.
  auto page = std::ranges::find_if(pages, [&](const auto& it) { return _turnedTo.contains(it->ident()); });
  if (int32_t index = int32_t(page - pages.begin()); page != pages.end() && index != compact->currentIndex())
    OnChangeCompactOffer(*compact, index - compact->currentIndex(), false);
  if (compact->hasNotification() && !_offerToFocus) _offerToFocus = compact;
}

void OfferShowCaseConstructor::OnChangeCompactOffer(CompactBankSpecialOffer& view, int32_t offset,
                                                    bool withAnimation) {
  int32_t last = int32_t(view.allOffers().size()) - 1, index = view.currentIndex() + offset;
  // Wraps around at both ends. With 3 offers, a step of +1 from index 2 gives 3 and so 0, and a
  // step of -1 from index 0 gives -1 and so 2.
  index = index > last ? 0 : index < 0 ? last : index;
  // Each offer can name its own template, so the view is handed the one for the new page.
  Ref<SceneObject> original = Provider::GetSpecialPackTemplate(*view.allOffers()[index]);
  if (auto compact = original ? original->Get<CompactBankSpecialOffer>() : nullptr)
    view.ChangeOfferAnimated(index, offset > 0, *compact, withAnimation);
  else if (original)
    CustomLog::LogError(original->name() + " not a CompactBankSpecialOffer -- unexpected");
}

void OfferShowCaseConstructor::InitSubscribtionOffer(SceneObject& view, const ProductWrapper& offer) {
  // Other subscriptions aren't filled in here, and their view keeps the template's look.
  if (SubscriptionOf(offer) != SubscriptionType::ads_premium) return;
  auto subscription =
      LazyInjection<payments::ISubscriptionManager>()->GetSubscription(SubscriptionType::ads_premium);
  if (subscription.active) {
    if (auto running = ViewOf<AdPremiumOfferActivated>(view, offer)) running->Init(subscription.timer);
  } else if (auto forSale = ViewOf<AdPremiumOfferNotActivated>(view, offer)) {
    // `buy` is copied into the handler, so the click doesn't need this object. Buying clears the
    // seen mark that showing the offer sets.
    forSale->Init(offer, [buy = _actions.buy](const std::string& ident) {
      buy(ident);
      SetAdPremiumSeen(false);
    });
    SetAdPremiumSeen(_hasShownAdPremium = true);
  }
}

void OfferShowCaseConstructor::InitBattlePassOffer(SceneObject& view, const ProductWrapper& offer) {
  LazyInjection<rewards::IBattlePassManager> passes;
  if (!passes->current()) return CustomLog::LogError("BattlePassManager.current == null");
  if (!passes->CanBuyPremiumPass()) {
    if (auto owned = ViewOf<BattlePassPremiumOfferActivated>(view, offer))
      owned->BaseInit([] { NewPresenter<rewards_gui::BattlePassWindowPresenter>()->Show(true); });
  } else if (auto forSale = ViewOf<BattlePassPremiumOfferNotActivated>(view, offer)) {
    // The battle pass is bought through its own manager, not through `_actions.buy`.
    forSale->Init(offer, [] { LazyInjection<rewards::IBattlePassManager>()->BuyPremiumPass(); });
  }
}

}  // namespace offers_gui
