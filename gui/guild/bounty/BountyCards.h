#pragma once

#include "gui/guild/bounty/BountyWidgets.h"
#include "gui/quests/common/QuestIconWidget.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class ButtonProxy;
class CustomProgressBar;
class UserPortrait;
}  // namespace gui

namespace guild_gui {

// A task's card on the guild's bounty board.
class GuildBountyBoardBaseItem : public BaseScrollElement {
 public:
  Event<> onClick;
  Event<> onCancel;  // raised when the task's time has run out

  // `activeRightNow`: the player has taken this task, or can take it now.
  virtual void Init(const GuildBountyTask& task, bool activeRightNow);
  void SetBackground(const Ref<Sprite>& back, const Ref<Sprite>& paper);
  // The position from which claimed rewards fly.
  virtual Vector3 rewardPosition() const { return {}; }

 protected:
  void OnCreated() override;
  AUTHORED(Image, _paper);

 private:
  AUTHORED(Image, _background);
  AUTHORED(Image, _mainIcon);
  AUTHORED(Image, _secondaryIcon);
  AUTHORED(AutoSpawnIndicators, _points);
  AUTHORED(Text, _description);
  AUTHORED(ButtonProxy, _button);
};

class GuildBountyBoardFreeItem final : public GuildBountyBoardBaseItem {
  void Init(const GuildBountyTask& task, bool activeRightNow) override;
  AUTHORED(Image, _difficultyBackground);
  AUTHORED(Text, _difficultyText);
  AUTHORED(SceneObject, _block);
};

// The card of a task that a member has taken, with the member's portrait and the remaining time.
class GuildBountyBoardInProgressItem : public GuildBountyBoardBaseItem {
 protected:
  void Init(const GuildBountyTask& task, bool activeRightNow) override;

 private:
  void OnCreated() override;
  void OnClearResources() override;

  AUTHORED(UserPortrait, _avatar);
  AUTHORED(BountyCountdown, _timer);
  Subscription _onUsers;
};

// The card of the player's own task, with the progress of its quest, and finally the reward.
class GuildBountyBoardMyTaskItem final : public GuildBountyBoardInProgressItem {
  void Init(const GuildBountyTask& task, bool activeRightNow) override;
  Vector3 rewardPosition() const override { return _reward->transform().position(); }

  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(quests_gui::QuestRewardWidget, _reward);
  AUTHORED_LIST(SceneObject, _completedObjects, 0);
  AUTHORED_LIST(SceneObject, _inProgressObjects, 0);
  SETTING(float, _paperCompleteRightOffset, 0);
  SETTING(float, _paperInProgressRightOffset, 0);
};

// A member, and the points that he has earned for the guild's next reward.
class MilestoneParticipantItem final : public BaseScrollElement {
 public:
  struct Model {
    int64_t userId = 0;
    std::string nickname, avatarCode;
    uint32_t score = 0;
    bool isCurrentPlayer = false;
  };
  Event<> onClick;
  void SetModel(const Model& participant);

 private:
  void OnCreated() override;

  AUTHORED(Image, _background);
  AUTHORED(UserPortrait, _avatar);
  AUTHORED(Text, _playerName);
  AUTHORED(Text, _score);
  AUTHORED(ButtonProxy, _button);
  SETTING(Ref<Sprite>, _selfSprite);
  SETTING(Ref<Sprite>, _otherSprite);
};

}  // namespace guild_gui
