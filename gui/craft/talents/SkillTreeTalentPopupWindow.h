/*
 * Declares the popup for one talent and the part of it that compares two levels. The popup makes
 * no purchase itself: its creator picks the Init function that fits the talent's state, listens to
 * the two buy events, and closes the window.
 */
#pragma once

#include "gui/core/GUIDialog.h"

namespace craft {
struct SkillTreeNodeItem;
}
namespace data {
struct PriceContainer;
}
namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class BuyButton;
}

namespace craft_gui {

// Describes what a talent does now, and at its next level.
class TierDescriptionWidget final : public UIElement {
 public:
  // `from` and `to` are the effects at the current and the next level, not the numbers of the
  // levels. Neither should be empty.
  void InitFull(const std::string& from, const std::string& to, std::string description);

 private:
  AUTHORED(Text, _fromLevel);
  AUTHORED(Text, _toLevel);
  AUTHORED(Text, _description);
};

// Shows one talent: for sale, locked, or at its highest level.
class SkillTreeTalentPopupWindow final : public GUIDialog {
 public:
  // In percent, for the highest level in the rank's text.
  static constexpr int32_t SubtitleSize = 80;
  // These are keys for Localized, not texts to show.
  static constexpr std::string_view TierDescription = "gui/talent_unlock_window/next_level",
                                    MaxLevelTitle = "gui/talent_unlock_window/max_level/title",
                                    MaxLevelDescription = "gui/talent_unlock_window/max_level/description",
                                    LockedDescription = "gui/talent_unlock_window/locked/description",
                                    RankSubTitle = "gui/talent_unlock_window/subtitle";

  Event<> onBuyTalentCoin, onBuyHard;

  bool hidePrevious() const override { return false; }
  TopBarMode uiTopBarMode() const override { return TopBarMode::hard | TopBarMode::bp_talent_coin; }

  // Call only one of the three Init functions, and only once.
  void Init(const SkillTreeNodeItem& node, const PriceContainer& hardPrice,
            const PriceContainer& talentCoinPrice);
  // For a talent whose next level can't be set yet.
  void InitAsLocked(const SkillTreeNodeItem& node);
  void InitAsMax(const SkillTreeNodeItem& node);

 private:
  void OnCreated() override;
  // `showButtons` selects either the buy buttons or the bottom description, never both.
  void InitBase(const SkillTreeNodeItem& node, bool showButtons);

  AUTHORED(Image, _icon);
  AUTHORED(Text, _title);
  AUTHORED(Text, _subTitle);
  AUTHORED(Text, _description);
  AUTHORED(TierDescriptionWidget, _tierDescriptionWidget);
  AUTHORED(SceneObject, _buttonsRoot);
  AUTHORED(BuyButton, _hardBuy);
  AUTHORED(BuyButton, _talentCoinsBuy);
  AUTHORED(SceneObject, _bottomDescriptionRoot);
  // InitAsMax sets its text and InitAsLocked hides it.
  AUTHORED(Text, _maxTitle);
  // Says why the talent can't be bought: it is locked or at its highest level.
  AUTHORED(Text, _note);
};

}  // namespace craft_gui
