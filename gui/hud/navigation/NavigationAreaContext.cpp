/*
 * Defines what happens on entering, leaving and returning to each of the six areas. A single
 * Contexts object holds one context per area, and the factory finds it by the number of the enum
 * value. Shop and town change the 3D scene, the guild, runner and world map open and close a
 * screen of their own, and the arcade lies over the previous area. The contexts do their work
 * through commands and injected services.
 */
#include "gui/hud/navigation/NavigationAreaContext.h"

#include "core/audio/AudioHelper.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/container/LazyInjection.h"
#include "core/scenes/ISceneController.h"
#include "game/guild/GuildPresenterTriggers.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"
#include "game/rungame/stage/RunGameSound.h"
#include "game/town/SyncTownViewModelsCommand.h"
#include "gui/core/GUITriggers.h"
#include "gui/localisation/Texts.h"
#include "gui/shell/IShellGameScreen.h"
#include "gui/town/map/IGlobalMap.h"
#include "libs/base/ResettableSingleton.h"

namespace gui {
namespace {

using Area = NavigationAreaType;

void PlayMainMusic() { AudioHelper::SetMusic("MainMusic"); }

// Takes the command by value and moves it on, so a temporary isn't copied here.
template <class Trigger>
void Dispatch(Trigger trigger) {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(std::move(trigger));
}

// Sends the address of the context, which therefore has to live until the command is handled. The
// members of Contexts do, as long as the singleton isn't reset.
void ReturnTo(NavigationAreaContext& context) {
  Dispatch(NavigationMenuReturnTrigger{.areaContext = &context});
}

// An area with a scene of its own in the 3D world.
class SimpleNavigationAreaContext final : public NavigationAreaContext {
 public:
  SimpleNavigationAreaContext(Area areaType, SceneType scene) : _areaType(areaType), _scene(scene) {}
  Area AreaType() const override { return _areaType; }
  void OnEnter(NavigationAreaContext&) override {
    LazyInjection<ISceneController>()->ChangeScene(_scene);
    PlayMainMusic();
  }

 private:
  Area _areaType;
  SceneType _scene;
};

// The arcade covers the area that the player came from, and returns him there.
class ArcadeNavigationAreaContext final : public NavigationAreaContext {
  Area AreaType() const override { return Area::Arcade; }
  void OnEnter(NavigationAreaContext& previous) override {
    // The lambda holds a reference to the previous context and runs only when the arcade is left.
    // This works because contexts live in the singleton and not on the stack.
    _screen->Open({&previous, [&previous] { ReturnTo(previous); }});
  }

  LazyInjection<shell_gui::IShellGameScreen> _screen;
};

// An area with its own screen, which closes when the player leaves. Only the arcade is shown over it.
class ScreenNavigationAreaContext : public NavigationAreaContext {
  // It is final, so that subclasses decide only how to close. From the guild to the arcade nothing
  // happens, and the guild is still there afterwards. From the guild to the town, the town's
  // models are synchronised first and then the guild closes.
  void OnExit(Area to) final {
    if (to == Area::Arcade) return;
    if (to == Area::City) Dispatch(town::SyncTownViewModelsCommand());
    Close();
  }
  virtual void Close() = 0;
};

// The guild and the world map are shown over the shop or the town. From elsewhere, this goes to the shop.
void GoHome() {
  LazyInjection<ISceneController> scenes;
  // From the town this changes nothing, because the town is as good a background as the shop.
  if (SceneType scene = scenes->ActiveScene(); scene != SceneType::shopScene && scene != SceneType::cityScene)
    scenes->ChangeScene(SceneType::shopScene);
}

class GuildNavigationAreaContext final : public ScreenNavigationAreaContext {
  Area AreaType() const override { return Area::Guild; }
  bool IsReachable() const override { return LazyInjection<IRKCommandServer>()->IsOpen(BackName::Clan); }
  void OnEnter(NavigationAreaContext& previous) override {
    // The scene is settled first, so that the guild's screen is created over the right one.
    GoHome();
    Dispatch(guild::CreateGuildPresenterTrigger{.isAutoShowMainPanel = true});
    PlayMainMusic();
  }
  void Close() override { Dispatch(guild::GuildPresenterExitTrigger()); }
};

class RunnerNavigationAreaContext final : public ScreenNavigationAreaContext {
  Area AreaType() const override { return Area::Runner; }
  bool IsReachable() const override { return LazyInjection<rungame::IRunGameFacadeManager>()->isInited(); }
  void OnEnter(NavigationAreaContext&) override {
    _runGame->StartGame(rungame::GameVisualMode::Visible);
    // Entering and returning need the same music, so OnEnter reuses OnReturn.
    OnReturn();
  }
  // The inherited version would play the main music over the runner when the player comes back
  // from the arcade.
  void OnReturn() override { rungame::RunGameSoundManager::PlayRunGameMusic(); }
  void Close() override { _runGame->Exit(); }

  LazyInjection<rungame::IRunGameManager> _runGame;
};

class GlobalMapNavigationAreaContext final : public ScreenNavigationAreaContext {
  Area AreaType() const override { return Area::GlobalMap; }
  void OnEnter(NavigationAreaContext&) override {
    GoHome();
    _map->Show();
    PlayMainMusic();
  }
  void Close() override { _map->Close(); }

  LazyInjection<town_gui::IGlobalMap> _map;
};

struct Contexts {
  SimpleNavigationAreaContext shop{Area::Shop, SceneType::shopScene}, city{Area::City, SceneType::cityScene};
  GuildNavigationAreaContext guild;
  ArcadeNavigationAreaContext arcade;
  RunnerNavigationAreaContext runner;
  GlobalMapNavigationAreaContext globalMap;
  // The order must match NavigationAreaType, because Create uses the enum value as the index: Shop
  // is 0, Guild is 2 and GlobalMap is 5. A new area needs an entry here and a larger array. The
  // pointers lead to members of this same object, so a copy of Contexts would still point into the
  // original.
  std::array<NavigationAreaContext*, 6> byArea{&shop, &city, &guild, &arcade, &runner, &globalMap};
};

}  // namespace

void NavigationAreaContext::OnReturn() { PlayMainMusic(); }

// Only the guild and the runner can fail this test, since the other contexts keep the default of
// IsReachable. It changes no area, so it can be called before the current one is left.
bool NavigationAreaContextFactory::CanEnter(NavigationAreaType areaType) {
  if (Create(areaType).IsReachable()) return true;
  Dispatch(ShowWarningTrigger{.code = Localized("error/disconnect/description")});
  return false;
}

NavigationAreaContext& NavigationAreaContextFactory::Create(NavigationAreaType areaType) {
  // at() throws for a value outside 0 to 5 instead of reading past the array.
  return *ResettableSingleton<Contexts>().byArea.at(size_t(areaType));
}

}  // namespace gui
