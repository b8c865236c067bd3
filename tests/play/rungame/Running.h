#pragma once

#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "game/rungame/simulation/RunGameLoop.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

namespace rungame {

// An advanced player's game. `team` lists the ids of the heroes in the run game.
struct Running : demo::PlayedGame {
  explicit Running(const std::string& team = "1, 2, 3", const std::string& pictures = "")
      : PlayedGame("as veteran \n given {\"data\": {\"runTeam\": [" + team + "]}}", pictures) {
    Await([this] { return facade().isInited(); });
  }

  IRunGameManager& run() { return Get<IRunGameManager>(); }
  IRunGameFacadeManager& facade() { return Get<IRunGameFacadeManager>(); }
  IRunGameCharacterManager& team() { return Get<IRunGameCharacterManager>(); }
  RunGameState& state() { return run().game()->state(); }

  void Await(const std::function<bool()>& isSo) { REQUIRE(client().Until(isSo, 90)); }
  void Await(EncounterState wanted) {
    CAPTURE(NameOf(wanted));
    Await([&] { return state().encounter && state().encounter->state == wanted; });
  }
  void Watch() {
    run().StartGame(GameVisualMode::Visible);
    Await([this] { return run().RunStarted() && run().IsVisualMode(); });
  }
  // Makes the client reconnect, because the server refuses the player's team.
  void Reconnect() {
    Play(R"(allow "OnPartyChangedError"
            allow "He is asleep"
            say xclient.runner.party_changed_error {"msg": "He is asleep"}
            until no ready
            until ready
            wait 0.5)");
  }
  void WinBattle() {
    Await(EncounterState::Battle);
    for (const UnitPtr& enemy : state().enemies) enemy->TakeDamage(1e6f, false, "");
    Await([this] { return !state().isFighting(); });
  }

  // Returns the commands with these names since the last call, one per line, without "xserver.".
  std::string Heard(std::initializer_list<std::string_view> names) {
    Play("wait 0.2");
    std::string heard;
    for (; _heard < client().commands.size(); ++_heard) {
      const std::string& command = client().commands[_heard];
      for (std::string_view name : names)
        if (command.starts_with(Format("xserver.{0} ", name))) heard += command.substr(8) + "\n";
    }
    return heard;
  }

 private:
  size_t _heard = 0;
};

}  // namespace rungame
