#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/games/ShellGamePayloads.h"
#include "libs/base/Namespaces.h"

namespace shell {

ENUM(ShellGameEventType, int32_t, gameStarted = 0, LevelChanging, levelStarted, gameEnded, rollWin, rollLoose,
     noLevelsLeft, shellPositonOpenStarted, shellPositionOpenEnded)

// Something that has happened in a game of shells. The screen shows the events one after the other.
struct ShellGameEvent {
  virtual ~ShellGameEvent() = default;
  virtual ShellGameEventType type() const = 0;
  virtual std::string Print() const { return std::string(NameOf(type())); }  // for developers
};

template <ShellGameEventType Type>
struct ShellGameEventOf : ShellGameEvent {
  ShellGameEventType type() const final { return Type; }
};

struct ShellGameStared final : ShellGameEventOf<ShellGameEventType::gameStarted> {
  bool isSuccessStart = false;
  std::vector<Reward> startRewards;  // set for a game that the player takes up again
  std::string Print() const override;
};

struct ShellLevelChanging final : ShellGameEventOf<ShellGameEventType::LevelChanging> {
  int32_t toLevel = 0, maxLevel = 0;
  bool startLevel = false;  // whether this is the first level that is shown
  RKShellGameLevel levelData;
  std::string Print() const override;
};

struct ShellLevelStarted final : ShellGameEventOf<ShellGameEventType::levelStarted> {
  RKShellGameLevel levelData;
  int32_t levelNumber = 0, maxLevel = 0;
  bool isNewLevel = false;  // false: the level goes on with the shells that are left
  bool gameStart = false;
  std::string Print() const override;
};

// The player has picked the shell at this place of the screen.
struct ShellGameShellOpenStarted final : ShellGameEventOf<ShellGameEventType::shellPositonOpenStarted> {
  int32_t shellPosition = 0;
  std::string Print() const override;
};

// The server has answered. `shellPosition` is the shell's place in the level's list.
struct ShellGameShellOpenEnded final : ShellGameEventOf<ShellGameEventType::shellPositionOpenEnded> {
  int32_t shellPosition = 0;
  std::string Print() const override;
};

struct ShellRollWin final : ShellGameEventOf<ShellGameEventType::rollWin> {
  int32_t shellIndex = 0;
  std::vector<Reward> rewards;
  std::string Print() const override;
};

struct ShellLoose final : ShellGameEventOf<ShellGameEventType::rollLoose> {
  std::optional<PriceContainer> retryPrice;
  int32_t shellIndex = -1;  // -1: no shell was opened just now
  std::string Print() const override;
};

struct ShellGameNoMoreLevels final : ShellGameEventOf<ShellGameEventType::noLevelsLeft> {};

}  // namespace shell
