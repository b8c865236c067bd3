#pragma once

#include <concepts>
#include <vector>

#include "libs/base/Ref.h"

// The base classes of minigames that the client simulates: small systems that share the game's state, and are
// updated in a fixed order.
namespace wagon {

class IQVGameState {
 public:
  virtual bool isOver() const = 0;

 protected:
  ~IQVGameState() = default;
};

template <std::derived_from<IQVGameState> State>
class QVGameSystem : public Tracked {
 public:
  QVGameSystem() = default;
  QVGameSystem(const QVGameSystem&) = delete;
  virtual ~QVGameSystem() = default;

  // Whether Update is called in each frame. Only read when the system is registered.
  virtual bool updatable() const = 0;
  virtual void Update(State& gameState) = 0;
  // Removes the objects and listeners that the system has added.
  virtual void Clear(State& gameState) = 0;

  bool active() const { return _active; }
  virtual void SetActive(bool newState) { _active = newState; }

 private:
  bool _active = true;
};

// Updates and clears systems in the order in which they were registered. This class doesn't own the
// systems or the state.
template <class State, std::derived_from<QVGameSystem<State>> System>
class QVGameSystems {
 public:
  explicit QVGameSystems(State& state) : _state(state) {}
  QVGameSystems(const QVGameSystems&) = delete;
  virtual ~QVGameSystems() = default;

  virtual void RegisterSystems() {}
  virtual void RegisterSystem(System& system) {
    _systems.push_back(&system);
    if (system.updatable()) _updatingSystems.push_back(&system);
  }

  // If a system ends the game, the systems after it are still updated in this frame. If a system calls Clear,
  // they aren't.
  virtual void Update() {
    if (_state.isOver()) return;
    for (size_t i = 0; i < _updatingSystems.size(); ++i)
      if (_updatingSystems[i]->active()) _updatingSystems[i]->Update(_state);
  }
  void ActivateAllNotActiveSystems() {
    for (System* system : _updatingSystems)
      if (!system->active()) system->SetActive(true);
  }

  // Clears all systems, and unregisters them.
  virtual void Clear() {
    _updatingSystems.clear();
    for (System* system : std::exchange(_systems, {})) system->Clear(_state);
  }

 protected:
  State& _state;
  std::vector<System*> _systems;

 private:
  std::vector<System*> _updatingSystems;
};

}  // namespace wagon
