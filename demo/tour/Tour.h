#pragma once

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "demo/tour/AutoPlayer.h"
#include "demo/tour/PlayedClient.h"
#include "demo/tour/Script.h"
#include "engine/Math.h"

namespace engine {
class SceneObject;
}

namespace demo {

class Target;
class DamagedSync;

// One or more steps of a tour have failed. The message says which step it was and why, or how many have
// failed.
class TourError : public Error {
 public:
  using Error::Error;
};

// Plays the game as a text says, with one step in each line. Fails if the log has errors or the player is
// stuck. docs/tours.md describes the steps.
//
//   Tour tour({.name = "rename"});
//   tour.Play("tap rename \n type Ada \n tap \"OK\" \n expect name/\"Ada\"");
//   tour.Finish();
class Tour {
 public:
  struct Options {
    std::string name = "tour";  // shown in errors
    std::string folder;         // the folder for its pictures
    PlayedClient::Options client;
  };
  explicit Tour(Options options);
  ~Tour();

  // Both functions raise a TourError if a step fails.
  void Play(std::string_view text);
  void Play(const Script::Step& step);
  // Call this at the end. Raises a TourError if there were errors, or if the player can't go on playing.
  void Finish();

  // The first call starts the game, and waits until it is ready.
  PlayedClient& client();
  bool hasBegun() const { return _client != nullptr; }

 private:
  std::string TemplateName(StepReader& words, const std::string& folder) const;
  // Returns whether the condition holds. Describes what was found in `explains`, which may be null.
  using Condition = std::function<bool(std::string* explains)>;

  void Do(std::string_view step);
  void Watch();
  void AllowLostLine();
  void Complain(const char* what, std::vector<std::string> findings) const;
  void WaitForGame();
  Vector2 PointOn(const Target& target);
  Condition ReadCondition(StepReader& words);
  void Await(StepReader& words, double patience);

  void As(StepReader& words), Seed(StepReader& words), SetScreen(StepReader& words),
      Launch(StepReader& words), Allow(StepReader& words), Lively(StepReader& words);
  void Tap(StepReader& words), Hold(StepReader& words), Drag(StepReader& words), Fling(StepReader& words),
      Pinch(StepReader& words);
  void Type(StepReader& words), Press(StepReader& words);
  void Wait(StepReader& words), Jump(StepReader& words), Away(StepReader& words), Until(StepReader& words),
      Expect(StepReader& words);
  void Shot(StepReader& words), Inspect(StepReader& words), Tree(StepReader& words), Show(StepReader& words),
      Hide(StepReader& words);
  void Say(StepReader& words), DropConnection(StepReader& words), SetTrouble(StepReader& words),
      Restart(StepReader& words);
  void Open(StepReader& words), Given(StepReader& words), Wander(StepReader& words),
      Retell(StepReader& words), Refuse(StepReader& words), Tend(StepReader& words);
  void SetPhone(StepReader& words), Answer(StepReader& words), Spoil(StepReader& words);
  void ReconnectAt(double utc), Suffer(const DamagedSync& sync);
  void Move(StepReader& words, bool flings);
  void CompareBooks();

  Options _options;
  std::unique_ptr<PlayedClient> _client;
  // Log lines with these texts don't count as errors. The first two are about quests that use the default
  // icon.
  std::set<std::string> _allowed{"can not find icon for map_extend",
                                 "can not find icon for town_building_min_level"};
  std::vector<std::string> _played;        // every step so far, including the single moves of `wander`
  size_t _commandsSeen = 0, _logSeen = 0;  // the counts before the last move
  Ref<SceneObject> _showcase;
  AutoPlayer _autoPlayer;
};

}  // namespace demo
