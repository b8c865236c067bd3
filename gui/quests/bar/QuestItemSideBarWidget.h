#pragma once

#include "game/goals/quests/display/QuestInfo.h"
#include "gui/core/GUIView.h"

namespace engine {
class CanvasGroup;
class Image;
class Material;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class CustomProgressBar;
}  // namespace gui

namespace quests_gui {

class QuestIconWidget;

// A quest's card at the side of the shop's screen, with special colours for the battle pass.
class QuestItemSideBarWidget final : public GUIView {
 public:
  static constexpr float MIN_BATTLE_PASS_QUEST_WIDTH = 294, BadgeOffset = 30;
  static constexpr std::string_view ClaimReward = "quest/status/claim_reward",
                                    QuestComplete = "battlepass/status/quest_done",
                                    RewardAvailable = "battlepass/status/reward_available";
  MEMBER_ENUM(Type, int32_t, Common = 0, Story, Clan, BattlePass, BattlePassMain)
  struct BadgeData {
    Type type = Type::Common;
    Ref<Sprite> badge;
    FIELDS(type, badge)
  };
  static Type DetermineQuestType(QuestType questType);

  Event<int32_t> onClick;  // with the widget's index
  void SetIndex(int32_t index) { _index = index; }
  // If `iconOverride` is empty, the quest's own icon is shown.
  void Init(const Quest& quest, Type type, const std::string& iconOverride);
  void Init(const QuestInfo& questInfo) { Fill(questInfo, DetermineQuestType(questInfo.questType)); }

  Type questWidgetType() const { return _questWidgetType; }
  float ExtraTitlePreferedWidth() const;
  float defaultHeight() const { return _defaultSize.y; }
  const Ref<RectTransform>& content() const { return _content; }  // the part that slides in
  const Ref<CanvasGroup>& canvasGroup() const { return _canvasGroup; }

 private:
  static constexpr float _completeAlpha = 1, _normalAlpha = 0.9f;

  void OnCreated() override;
  void Fill(const QuestInfo& info, Type type);
  void SetLook(const QuestInfo& info);
  void SetBadge();
  std::string_view ClaimTextKey() const;

  AUTHORED(Image, _badge);
  SETTING(std::vector<BadgeData>, _badgeDatas);
  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(RectTransform, _content);
  AUTHORED(ButtonProxy, _selector);
  AUTHORED(QuestIconWidget, _icon);
  AUTHORED(Image, _iconBackground);
  AUTHORED(Text, _title);
  AUTHORED(CanvasGroup, _titleCanvasGroup);
  SETTING(float, _completeBattlePassAlpha, 0.4f);  // the title's opacity for complete quests of any type
  AUTHORED(Text, _claimRewardTitle);
  AUTHORED(CustomProgressBar, _progress);
  AUTHORED(Image, _progressBackGround);
  AUTHORED(Image, _backgroundImage);

  // ---- colours and pictures for common quests and for the battle pass
  SETTING(std::vector<Ref<Sprite>>, _backgroundVariants);
  SETTING(Ref<Sprite>, _battlePassVariant);
  SETTING(Ref<Sprite>, _progressBackNormal);
  SETTING(Ref<Sprite>, _progressBackBattlePass);
  SETTING(Ref<Sprite>, _progressForegroundNormal);
  SETTING(Ref<Sprite>, _progressForegroundBattlePass);
  SETTING(Color, _iconBackColorNormal);
  SETTING(Color, _iconBackColorBattlePass);
  SETTING(Color, _textColorNormal);
  SETTING(Color, _textColorBattlePass);
  SETTING(Ref<Material>, _textMaterialNormal);
  SETTING(Ref<Material>, _textMaterialBattlePass);

  Type _questWidgetType = Type::Common;
  Vector2 _defaultSize;  // the size in the template; long texts make the widget larger
  int32_t _index = 0;
};

}  // namespace quests_gui
