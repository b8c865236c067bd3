#pragma once

#include "gui/core/GUIDialog.h"

namespace data {
struct MiscItemTemplate;
}
namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine
namespace gui {
class BuyButton;
class PreviewConnector;
}  // namespace gui

namespace rewards_gui {

// The screen of the loot boxes. It shows one box at a time, and opens it for a key or hard currency.
class BoostersWindow final : public GUIDialog {
 public:
  Event<> onBuyForHard, onBuyForKey, onTeamSelect;
  Event<int32_t> onChangeBooster;  // 1: the next box, -1: the previous one

  void SetBooster(const MiscItemTemplate& booster, int32_t boxCount, int32_t keyCount,
                  bool hasAnotherBoosters);
  // Shows that there are no loot boxes. If `hasSlots` (the player can send another team, or buy a slot for
  // one), a button leads to the dungeons, where teams find boxes.
  void SetNoBoosters(bool hasSlots);
  void SetUIHiddenState(bool isHidden);
  // Converts a position in the boxes' 3D scene into the position in the window where the player sees it.
  Vector3 GetWorldUIPosition(const Vector3& onStage) const;

  // While a box opens, the window can't be closed.
  TopBarMode uiTopBarMode() const override {
    using enum TopBarMode;
    return _isUIHidden ? none : hard | close | boosters | keys;
  }
  UIMode uiMode() const override { return UIMode::City | UIMode::ShowScreenAnimation; }

 private:
  void OnCreated() override;
  void RefreshSafeZone(int indentSize) override;
  void SetHasBoosterState(bool hasBooster);

  AUTHORED(BuyButton, _openByKey);
  AUTHORED(BuyButton, _openByHard);
  AUTHORED(SceneObject, _arrowGroup);
  AUTHORED(ButtonProxy, _nextButton);
  AUTHORED(ButtonProxy, _prevButton);
  AUTHORED(ButtonProxy, _toTeamSelectButton);
  AUTHORED(RectTransform, _titleContent);
  AUTHORED(Text, _boosterTitle);
  AUTHORED(Text, _count);
  SETTING(std::vector<Ref<SceneObject>>, _hasBoosterObjects);
  SETTING(std::vector<Ref<SceneObject>>, _hasNoBoosterObjects);
  AUTHORED(CanvasGroup, _hideUIGroup);
  AUTHORED(PreviewConnector, _previewConnector);
  std::optional<float> _titleContentDefaultHeight;
  bool _isUIHidden = false;
};

}  // namespace rewards_gui
