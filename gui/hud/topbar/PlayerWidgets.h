#pragma once

#include "core/container/LazyInjection.h"
#include "engine/ui/Sprite.h"
#include "gui/hud/topbar/GlobalCanvasWidget.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace player {
class IPlayerManager;
class PlayerModel;
}  // namespace player

namespace gui {

class GUIAnimationSetter;

// ---- the player's level

class PlayerWidgetView final : public GlobalCanvasWidgetView {
 public:
  void SetUserLevel(int32_t level);
  void SetMode(bool isInteractive);
  void PlayNotEnoughAnimation();

 private:
  AUTHORED(Text, _level);
  AUTHORED(Image, _icon);
  SETTING(Ref<Sprite>, _interactiveSprite);
  SETTING(Ref<Sprite>, _uninteractiveSprite);
  AUTHORED(GUIAnimationSetter, _animNotEnough);
  SETTING(Color, _textColor);
};

// Shows the player's level. If the window on top asks for `playerLevelIntreactive`, a tap opens the player's
// profile. Otherwise a tap shows the progress to the next level.
class PlayerProgressPresenter final : public GlobalCanvasWidgetPresenter {
 public:
  explicit PlayerProgressPresenter(const Ref<PlayerWidgetView>& view);
  void SetAdditionalFlags(TopBarMode topBarMode) override {
    SetInteractive(HasFlag(topBarMode, TopBarMode::playerLevelIntreactive));
  }
  void SetInteractive(bool active);

 private:
  void ShowLevel(player::PlayerModel& player);
  void OnClick() override;
  void ShowTooltip();

  LazyInjection<player::IPlayerManager> _playerManager;
  Ref<PlayerWidgetView> _view;
  bool _isInteractive = false;
};

// ---- the shop's prestige

class PrestigeWidgetView final : public GlobalCanvasWidgetView {
 public:
  void ValueChanged();

 private:
  AUTHORED(GUIAnimationSetter, _changedAnimation);
};

// The shop's prestige. The icon pulses at each change, and a tap shows the numbers.
class PrestigeWidgetPresenter final : public GlobalCanvasWidgetPresenter {
 public:
  explicit PrestigeWidgetPresenter(const Ref<PrestigeWidgetView>& view);

 private:
  void OnChangedVale(int32_t, int32_t) { _view->ValueChanged(); }
  void OnClick() override;

  LazyInjection<player::IPlayerManager> _playerManager;
  Ref<PrestigeWidgetView> _view;
};

}  // namespace gui
