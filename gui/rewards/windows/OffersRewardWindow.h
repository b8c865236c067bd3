#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Text.h"
#include "game/data/Reward.h"
#include "gui/rewards/windows/RewardWindow.h"

namespace rewards_gui {

// The background for icons of one type of reward: a sprite or its address.
struct RewardTypeBackBindings {
  Ref<Sprite> sprite;
  std::string addressableSprite;
  RewardType type = RewardType::resource;
  FIELDS(sprite, addressableSprite, type)

  // Hides the image if there is no background for this type.
  static void Show(const Ref<Image>& image, const std::vector<RewardTypeBackBindings>& bindings,
                   std::optional<RewardType> type);
};

// Shows one reward of an offer that was just bought, inside the offer's window. `_presets` has layouts for
// certain types of rewards, `_defaultPreset` is for the others.
class OffersRewardWindow final : public RewardWindow {
 public:
  struct PresetStyle {
    Ref<CanvasGroup> presetRoot;
    Ref<Text> name;
    RewardType rewardType = RewardType::resource;
    std::vector<std::string> exceptIdents;
    Color nameColor = Color::White();
    int32_t textSize = 72;
    bool showCount = false, showType = false, showTier = false, showLevel = false;
    float iconSize = 300, iconBackSize = 300;
    FIELDS(presetRoot, name, rewardType, exceptIdents, nameColor, textSize, showCount, showType, showTier,
           showLevel, iconSize, iconBackSize)

    bool CheckFilters(const Reward& reward) const;
  };

  // `iconOverride` is the address of the icon. If it is empty, the reward's usual icon is shown.
  void Init(const Reward& reward, const std::string& iconOverride);

 private:
  void OnCreated() override;
  void ApplyPreset(const Reward& reward);

  AUTHORED(Text, _title);
  AUTHORED(ButtonProxy, _commitButton);
  AUTHORED(Text, _tierText);
  AUTHORED(SceneObject, _tierGO);
  AUTHORED(Text, _levelText);
  AUTHORED(SceneObject, _levelGo);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _iconBack);
  SETTING(std::vector<PresetStyle>, _presets);
  SETTING(PresetStyle, _defaultPreset);
  AUTHORED(SceneObject, _particleParent);
  SETTING(std::vector<RewardTypeBackBindings>, _bindings);
};

}  // namespace rewards_gui
