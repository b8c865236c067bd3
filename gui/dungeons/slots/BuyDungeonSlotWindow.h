#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/hud/TopBarMode.h"
namespace data {
struct SlotLevel;
}

namespace dungeons_gui {

ENUM(BuyDungeonSlotClick, int32_t, Hard = 0, Soft, Open, Close)

// Sells the player a slot for one more run, or says that he already has all slots.
class BuyDungeonSlotWindow final : public GUIDialog {
 public:
  Event<BuyDungeonSlotClick> onCLick;

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }

  // `next` is null if there are no more slots. `hasOpenDungeon` shows a button to continue without buying.
  void Init(const SlotLevel* current, bool hasOpenDungeon, const SlotLevel* next, bool isRequirementsAreMet);

 private:
  void OnCreated() override;

  AUTHORED(Text, _currentSlotSize);
  AUTHORED(Text, _nextSlotSize);
  AUTHORED(BuyButton, _softBuy);
  AUTHORED(BuyButton, _hardBuy);
  AUTHORED(ButtonProxy, _openDungeon);
  AUTHORED(ButtonProxy, _bigCloseButton);
  AUTHORED(SceneObject, _normalContent);
  AUTHORED(SceneObject, _maxLevelContent);
};

class BuyDungeonSlotWindowPresenter final : public Presenter {
 public:
  explicit BuyDungeonSlotWindowPresenter(player::IPlayerManager& player) : _player(player) {}

  Event<> onOpenDungeonWindow;  // the player has bought a slot, or continues without it

  void ShowWindow(bool hasOpenDungeon);

 private:
  void Click(BuyDungeonSlotClick result);

  player::IPlayerManager& _player;
  Ref<BuyDungeonSlotWindow> _window;
};

}  // namespace dungeons_gui
