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
  // The first special offer with a badge, if any.
  const Ref<BaseOfferElement>& offerToFocus() const { return _offerToFocus; }
  // Whether any list so far contained the subscription that removes video ads.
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
  // The offers that the player last saw where several share a place. A double offer is included if its second
  // offer was in front.
  std::set<std::string> _turnedTo;
  Ref<BaseOfferElement> _offerToFocus;
  bool _hasShownAdPremium = false;
};

}  // namespace offers_gui
