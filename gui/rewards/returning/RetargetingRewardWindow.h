#pragma once

#include <vector>

#include "core/commands/payloads/store/RKOfferItem.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Text;
}
namespace offers_gui {
class CompactOfferRewardSlot;
}

namespace rewards_gui {

// A gift for a player who has been away for a long time. If it includes a champion, shows his name and class.
class RetargetingRewardWindow final : public GUIDialog {
 public:
  Event<> onCollect;
  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::HideTutorialCanvas; }
  // `rewards` describes how each of the rewards in `rawRewards` looks. `mainRewardName` and `mainRewardType`
  // are the keys of the champion's name and class, or empty without one.
  void Init(const std::vector<SpecialOfferMetaType::RewardSlot>& rewards, std::vector<Reward> rawRewards,
            const std::string& mainRewardName, const std::string& mainRewardType);

 private:
  void OnCreated() override;
  void ShowTooltip(offers_gui::CompactOfferRewardSlot& slot);

  SETTING(std::string, _titleKey);
  SETTING(std::string, _subtitleKey);
  AUTHORED(Text, _title);
  AUTHORED(Text, _subTitle);
  AUTHORED(ButtonProxy, _collectButton);
  AUTHORED_LIST(offers_gui::CompactOfferRewardSlot, _slots, 4);
  AUTHORED(Text, _mainRewardName);
  AUTHORED(Text, _mainRewardType);
  std::vector<Reward> _rawRewards;
};

}  // namespace rewards_gui
