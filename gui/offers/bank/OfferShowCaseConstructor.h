#pragma once

#include <set>

#include "game/offers/IOffersShowCaseManager.h"
#include "gui/offers/elements/BaseOfferElement.h"

namespace offers_gui {

class CompactBankSpecialOffer;
class OfferGroupCell;

// Builds the list of one tab of the bank. Offers without a template are left out.
class OfferShowCaseConstructor final : public Tracked {
 public:
  struct Actions {
    OfferAction buy, showAd, buyGuildOffer;
  };
  explicit OfferShowCaseConstructor(Actions actions) : _actions(std::move(actions)) {}

  // Replaces the list by a new one. Returns false if `data` is empty.
  bool Refresh(RectTransform& root, const OffersShowCaseData& data);
  // The first special offer with a badge; empty if no special offer has a badge.
  const Ref<BaseOfferElement>& offerToFocus() const { return _offerToFocus; }
  // Whether any of the lists built so far contained the subscription that removes video ads.
  bool hasShownAdPremium() const { return _hasShownAdPremium; }

 private:
  void RememberPages();
  Ref<OfferGroupCell> CreateGroup(const GroupData& group, SceneObject& root);
  Ref<BaseOfferElement> CreateLine(const GroupData& group, const std::string& line, SceneObject& parent);
  Ref<BaseOfferElement> CreateOffer(const OfferData& item, SceneObject& parent);
  void InitOfferSlot(SceneObject& view, const OfferData& item);
  void InitSpecialOffer(SceneObject& view, const OfferData& item);
  void InitSubscribtionOffer(SceneObject& view, const ProductWrapper& offer);
  void InitBattlePassOffer(SceneObject& view, const ProductWrapper& offer);
  void OnChangeCompactOffer(CompactBankSpecialOffer& view, int32_t offset, bool withAnimation);

  Actions _actions;
  std::vector<Ref<OfferGroupCell>> _groups;
  // Several offers can share a place in the list, and the player turns from one to the next. This set
  // contains the ident of the offer that he last saw in each of these places. A double offer has only one
  // ident, which is in the set if the second offer was in front.
  std::set<std::string> _turnedTo;
  Ref<BaseOfferElement> _offerToFocus;
  bool _hasShownAdPremium = false;
};

}  // namespace offers_gui
