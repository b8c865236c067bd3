#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Button;
class CanvasGroup;
class RectTransform;
}  // namespace engine

namespace gui {

class QVHoleMesh;

// A request to ignore all touches. It ends at `expireTime`, when `source` is destroyed, or after Cancel.
struct BlockRequest {
  AliveFlag source;
  double expireTime = 0;       // by Clock::realTime()
  Ref<RectTransform> focusOn;  // if set, everything else is darkened
  Delegate<> onBlockClick;     // called at the first tap while the screen is blocked

  void Cancel() { expireTime = -1; }
  void FireBlockClick();
};

// An invisible button over the whole screen that swallows every touch while there is a BlockRequest.
class UIBlocker final : public Component {
 public:
  std::shared_ptr<BlockRequest> Block(const Tracked* source, double expireTime,
                                      const Ref<RectTransform>& focusOn = {});
  // Ignores touches for `seconds`, or until `source` is destroyed. The result is never null.
  static std::shared_ptr<BlockRequest> BlockFor(const Tracked* source, double seconds,
                                                const Ref<RectTransform>& focusOn = {});
  void UnBlockAll();
  void UnBlock();

  bool isBlocking() const;
  bool waitsForTap() const;  // whether a tap on the blocked screen calls a callback

 private:
  void Init();
  void Frame() override;
  void OnBlockerClick();
  void ShowFocus(const Ref<RectTransform>& target);

  AUTHORED(QVHoleMesh, _focusPlane);
  AUTHORED(Button, _blocker);
  SETTING(float, _focusFaderTime, 0.5f);

  std::vector<std::shared_ptr<BlockRequest>> _blockers;
  bool _init = false, _focused = false;
};

}  // namespace gui
