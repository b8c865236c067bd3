/*
 * Turns shell game events into text for the log, which ShellGameManager writes just before it
 * raises each event. The texts begin with the event's type, and rewards follow on lines of their
 * own.
 */
#include "game/shell/ShellGameEvents.h"

#include "libs/base/Text.h"

namespace shell {

namespace {

// The line break stands before each reward, so an empty list adds nothing to the text.
std::string Listed(const std::vector<Reward>& rewards) {
  std::string lines;
  for (const Reward& reward : rewards) lines += "\n<color=#0F0F>" + reward.Print() + "</color>";
  return lines;
}

}  // namespace

std::string ShellGameStared::Print() const {
  return Format("{0} : success: {1}", type(), isSuccessStart) + Listed(startRewards);
}

std::string ShellLevelChanging::Print() const { return Format("{0} : {1}", type(), toLevel); }

std::string ShellLevelStarted::Print() const {
  return Format("{0} : {1}, shells: {2}", type(), levelNumber, levelData.shells.size());
}

std::string ShellGameShellOpenStarted::Print() const {
  return Format("type = {0}, position {1}", type(), shellPosition);
}

std::string ShellGameShellOpenEnded::Print() const {
  return Format("type = {0}, position {1}", type(), shellPosition);
}

std::string ShellRollWin::Print() const {
  return Format("{0}, shell index: {1}, rewards: ", type(), shellIndex) + Listed(rewards);
}

std::string ShellLoose::Print() const {
  // An index of -1 means that no shell was opened just now. Without a retry price the text simply
  // ends after the label.
  return Format("{0}, shell index: {1}, retry price: {2}", type(),
                shellIndex == -1 ? "unknown" : std::to_string(shellIndex),
                retryPrice ? retryPrice->Print() : "");
}

}  // namespace shell
