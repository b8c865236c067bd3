#pragma once

#include "game/data/Rarity.h"
#include "gui/customers/CustomerBubble.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class RarityIconController;
}
namespace payloads {
class QuestDealWrapper;
}

namespace customers_gui {

// The bubble over a customer at the counter. Shows the item that he buys or sells. Buyers and sellers have
// different backgrounds.
class ShopBubbleWidget final : public CustomerBubble<ITradeBubble> {
 public:
  void Init(std::shared_ptr<OfferTransaction> transaction);  // the bubble is updated when the deal changes
  void Init(const QuestDealWrapper& wrapper);

  const std::string& tag() const override { return _tag; }
  const std::shared_ptr<OfferTransaction>& transaction() const override { return _transaction; }
  void FireClick() override { onDealClick.Raise(true); }
  // The bubble is visible if both functions were last called with true. The bubble manager calls Enabled.
  void SetVisible(bool visible) override;
  void Enabled(bool enable) override;

 private:
  int32_t customSortMultiplier() const override { return -50; }
  void OnAwake() override;
  void OnTap() override;
  void InitViewType(bool isSeller, bool isGambler);
  void UpdateView();
  void ShowRarity(Rarity rarity);

  AUTHORED(Image, _icon);
  AUTHORED(RarityIconController, _rarityIconController);
  AUTHORED(Image, _buyerBackRoot);
  AUTHORED(Image, _sellerBackRoot);
  AUTHORED(SceneObject, _gamblerBackRoot);
  AUTHORED(SceneObject, _vipIndicator);
  AUTHORED(Text, _itemsCount);
  SETTING(std::vector<std::string>, _randomBackPool);  // addresses of sprites

  std::shared_ptr<OfferTransaction> _transaction;
  std::string _tag, _currentLoadingSprite;
  bool _isVisible = true, _isEnabled = true;
};

}  // namespace customers_gui
