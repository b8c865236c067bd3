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

// The screen of the loot boxes. It shows one box at a time, with buttons that open it for a key or for hard
// currency.
class BoostersWindow final : public GUIDialog {
 public:
  Event<> onBuyForHard, onBuyForKey, onTeamSelect;
  Event<int32_t> onChangeBooster;  // 1: the next box, -1: the previous one

  void SetBooster(const MiscItemTemplate& booster, int32_t boxCount, int32_t keyCount,
                  bool hasAnotherBoosters);
  // Shows that the player has no loot boxes. His teams can find some in dungeons. So the window has a button
  // to the dungeons if `hasSlots` is true: the player has a free slot for another team, or can buy one.
  void SetNoBoosters(bool hasSlots);
  void SetUIHiddenState(bool isHidden);
  // `onStage` is a position in the 3D scene of the loot box. Returns the position in the window where the
  // player sees it.
  Vector3 GetWorldUIPosition(const Vector3& onStage) const;

  // While a box opens, the top bar is hidden, and only the back key closes the window.
  TopBarMode uiTopBarMode() const override {
    using enum TopBarMode;
    return _isUIHidden ? none : hard | close | boosters | keys;
  }
  void OnBackButton() override { CloseFromTopBar(); }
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
