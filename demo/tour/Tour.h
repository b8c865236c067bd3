#pragma once

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "demo/tour/Script.h"
#include "demo/tour/Shopkeeper.h"
#include "demo/tour/Stage.h"
#include "engine/Math.h"

namespace engine {
class SceneObject;
}

namespace demo {

class Target;
class DamagedSync;

// A tour did not go as it is written. The message begins with its name and line.
class TourError : public Error {
 public:
  using Error::Error;
};

// Plays the game by a text with a step in each line, and watches meanwhile for things that should never
// happen. docs/tours.md describes the steps.
//
//   Tour tour({.name = "rename"});
//   tour.Play("tap rename\n type Ada\n tap \"OK\"\n expect name/\"Ada\"");
//   tour.Finish();
class Tour {
 public:
  struct Options {
    std::string name = "tour";  // for messages
    std::string folder;         // of its pictures
    Stage::Options stage;
  };
  explicit Tour(Options options);
  ~Tour();

  // These raise a TourError.
  void Play(std::string_view text);
  void Play(const Script::Step& step);
  // The last check: there were no errors, and the player could go on.
  void Finish();

  // The first call starts the game, and waits until it is ready.
  Stage& stage();
  bool hasBegun() const { return _stage != nullptr; }

 private:
  std::string TemplateName(Words& words, const std::string& folder) const;
  // Whether the condition holds. If not, it writes into `explains` what is there instead, unless that is
  // null.
  using Condition = std::function<bool(std::string* explains)>;

  void Do(std::string_view step);
  void Watch();
  void AllowLostLine();
  void Complain(const char* what, std::vector<std::string> findings) const;
  void WaitForGame();
  Vector2 PointOn(const Target& target);
  Condition ReadCondition(Words& words);
  void Await(Words& words, double patience);

  // ---- the steps
  void As(Words& words), Seed(Words& words), SetScreen(Words& words), Launch(Words& words),
      Allow(Words& words), Lively(Words& words);
  void Tap(Words& words), Hold(Words& words), Drag(Words& words), Fling(Words& words), Pinch(Words& words);
  void Type(Words& words), Press(Words& words);
  void Wait(Words& words), Jump(Words& words), Away(Words& words), Until(Words& words), Expect(Words& words);
  void Shot(Words& words), Inspect(Words& words), Tree(Words& words), Show(Words& words), Hide(Words& words);
  void Say(Words& words), Cut(Words& words), SetTrouble(Words& words), Restart(Words& words);
  void Open(Words& words), Given(Words& words), Wander(Words& words), Retell(Words& words),
      Refuse(Words& words), Tend(Words& words);
  void SetPhone(Words& words), Answer(Words& words), Spoil(Words& words);
  void ReconnectAt(double utc), Suffer(const DamagedSync& sync);
  void Move(Words& words, bool flings);
  void CompareBooks();

  Options _options;
  std::unique_ptr<Stage> _stage;
  // Parts of log lines that are allowed. Some lines of quests use the usual icon for these two, which is
  // logged.
  std::set<std::string> _allowed{"can not find icon for map_extend",
                                 "can not find icon for town_building_min_level"};
  std::vector<std::string> _played;        // every step so far, those of a wander one by one
  size_t _commandsSeen = 0, _logSeen = 0;  // how many there were before the last move
  Ref<SceneObject> _showcase;
  Shopkeeper _shopkeeper;
};

}  // namespace demo
