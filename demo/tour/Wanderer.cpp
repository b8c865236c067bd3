#include "demo/tour/Wanderer.h"

#include <map>

#include "demo/tour/Target.h"
#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/ui/controls/InputField.h"
#include "libs/base/Text.h"

namespace demo {

std::vector<std::string> Wanderer::NextMove() {
  Ref<EventSystem> events = EventSystem::current();
  if (events && events->selected() && events->selected()->Get<InputField>() && _chance.Range(0, 2) == 0) {
    constexpr const char* texts[] = {
        "Ada", "7", " ", "<b>{0}%s", "Ünïcødé 店", "A name that is longer than anybody has planned for"};
    return {Format("type \"{0}\"", texts[_chance.Range(0, int32_t(std::size(texts)))]), "key enter"};
  }

  // Sometimes the servers are slow for a while, or silent until the game has to connect again.
  int32_t rare = _chance.Range(0, 1000);
  if (rare < (_isTownSlow ? 40 : 4))
    return {(_isTownSlow = !_isTownSlow) ? R"(trouble {"delay": 2})" : "trouble {}"};
  if (rare >= 997) {
    _isTownSlow = false;
    return {R"(trouble {"silent": true})", "tap " + AnyControl(), "until no ready 2m", "trouble {}",
            "until ready 2m"};
  }

  // Players may leave the app at any time.
  if (_chance.Range(0, 100) < 4) {
    constexpr const char* times[] = {"3", "12", "28", "40", "5m", "8h"};
    const char* time = times[_chance.Range(0, int32_t(std::size(times)))];
    return {Format("away {0}{1}", _chance.Range(0, 2) ? "asleep " : "", time), "until ready 3m"};
  }

  // Servers may send messages again at any time, and sometimes refuse a request.
  int32_t server = _chance.Range(0, 100);
  if (server < 3) return {"wait 1.5", Format("retell {0}", _chance.Range(0, 1000))};
  if (server < 6) return {server < 4 ? "refuse typed" : "refuse"};

  int32_t roll = _chance.Range(0, 100);
  if (roll < 2) return {"cut"};
  if (roll < 3)  // after the jump, waits until the client has learned the servers' new time
    return {_chance.Range(0, 5) ? "jump 5m" : "jump 6h", "wait 3"};
  if (roll < 8) return {"key back", "wait 0.3"};
  if (roll < 14) return {"wait 2", "inspect lasting"};
  if (roll < 22) {
    std::string from = AnyPixel();
    return {Format("{0} {1} to {2}", roll < 18 ? "drag" : "fling", from, AnyPixel())};
  }
  if (roll < 25) return {"hold " + AnyControl()};
  if (roll < 29) return {"tap " + AnyPixel()};
  if (roll < 50) return {"tap " + AnyControl()};  // no wait: the next tap comes while windows still move
  return {"tap " + AnyControl(), "wait 0.5"};
}

std::string Wanderer::AnyPixel() {
  int32_t x = _chance.Range(0, TheScreen().width()), y = _chance.Range(0, TheScreen().height());
  return PixelName({float(x), float(y)});
}

std::string Wanderer::AnyControl() {
  std::vector<Ref<SceneObject>> controls = FindControls();
  _chance.Shuffle(std::span(controls));
  if (_chance.Range(0, 3) > 0) {  // mostly prefers the controls that it has tapped least
    std::multimap<int, Ref<SceneObject>> byTouches;
    for (const Ref<SceneObject>& control : controls) {
      auto known = _touches.find(control->path());
      byTouches.emplace(known == _touches.end() ? 0 : known->second, control);
    }
    controls.clear();
    for (const auto& [touches, control] : byTouches) controls.push_back(control);
  }
  std::optional<Reached> control = FirstInReach(controls);
  if (!control) return AnyPixel();
  std::string path = control->object->path();
  ++_touches[path];
  return PixelName(control->point) + "  # " + path;
}

}  // namespace demo
