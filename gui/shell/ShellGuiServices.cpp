/*
 * Connects the shell game's GUI to the rest of the program. RegisterServices binds
 * IShellGameScreen to a class that makes a new ShellGamePresenter for each Open, and
 * RegisterShellGuiComponents lists the windows and widgets that this GUI uses.
 */
#include "gui/shell/ShellGuiServices.h"

#include "core/container/Injection.h"
#include "engine/scene/ComponentList.h"
#include "game/data/games/IShellGameLibrary.h"
#include "gui/shell/IShellGameScreen.h"
#include "gui/shell/ShellGamePresenter.h"
#include "gui/shell/ShellGameRewardList.h"
#include "gui/shell/ShellGameStartWindow.h"
#include "gui/shell/screen/GroupedRewardsPannel.h"
#include "gui/shell/screen/ShellGameWidgets.h"
#include "gui/shell/screen/ShellGameWindow.h"
#include "gui/shell/stage/BoxView.h"

namespace shell_gui {

namespace {

class ShellGameScreen final : public IShellGameScreen {
  void Open(Delegate<> onExit) override {
    const auto presenter = NewPresenter<ShellGamePresenter>();
    // Added before the start window is shown, so that no exit can be missed.
    presenter->onExit.Add(std::move(onExit)).Keep();
    presenter->ShowStartGame();
  }
};

}  // namespace

void ShellGuiServices::RegisterServices(IIoC& ioc) { ioc.Register<IShellGameScreen, ShellGameScreen>(); }

void RegisterShellGuiComponents(ComponentList& list) {
  list.Add<ShellGameStartWindow, ShellGameRewardListWindow, ShellGameRewardCarouselItem>();
  // The presenter loads the pictures over the boxes by their base type, but Reveal casts a
  // reward's widget to ShellGameRewardPreview, so both types are listed.
  list.Add<ShellGameWindow, GroupedRewardsPannel, GroupedRewardsWidget, RarityParticleContainer,
           ShellBoxContentPreview, ShellGameRewardPreview, ShellGameRewardWidget, ShellGameBombFrameWidget,
           ArcadeDisplayAnimation, StretchInGapBetweenRects, BoxView>();
}

}  // namespace shell_gui
