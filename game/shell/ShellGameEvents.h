#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/games/ShellGamePayloads.h"
#include "libs/base/Namespaces.h"

namespace shell {

ENUM(ShellGameEventType, int32_t, gameStarted = 0, LevelChanging, levelStarted, gameEnded, rollWin, rollLoose,
     noLevelsLeft, shellPositonOpenStarted, shellPositionOpenEnded)

// Something that has happened in the shell game. The screen shows the events one after the other.
struct ShellGameEvent {
  virtual ~ShellGameEvent() = default;
  virtual ShellGameEventType type() const = 0;
  virtual std::string Print() const { return std::string(NameOf(type())); }  // for the log
};

template <ShellGameEventType Type>
struct ShellGameEventOf : ShellGameEvent {
  ShellGameEventType type() const final { return Type; }
};

struct ShellGameStared final : ShellGameEventOf<ShellGameEventType::gameStarted> {
  bool isSuccessStart = false;
  std::vector<Reward> startRewards;  // what the player has already won, if he continues a game
  std::string Print() const override;
};

struct ShellLevelChanging final : ShellGameEventOf<ShellGameEventType::LevelChanging> {
  int32_t toLevel = 0, maxLevel = 0;
  bool startLevel = false;  // true: the game has just been started or continued
  RKShellGameLevel levelData;
  std::string Print() const override;
};

struct ShellLevelStarted final : ShellGameEventOf<ShellGameEventType::levelStarted> {
  RKShellGameLevel levelData;
  int32_t levelNumber = 0, maxLevel = 0;
  bool isNewLevel = false;  // false: the player has already opened some of the level's shells
  bool gameStart = false;
  std::string Print() const override;
};

// The player has picked a shell. `shellPosition` is the shell's place on the screen.
struct ShellGameShellOpenStarted final : ShellGameEventOf<ShellGameEventType::shellPositonOpenStarted> {
  int32_t shellPosition = 0;
  std::string Print() const override;
};

// The server has opened a shell. `shellPosition` is the shell's index in RKShellGameLevel::shells.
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
  // The shell that the player has just opened. -1 if the level was lost earlier.
  int32_t shellIndex = -1;
  std::string Print() const override;
};

struct ShellGameNoMoreLevels final : ShellGameEventOf<ShellGameEventType::noLevelsLeft> {};

}  // namespace shell
