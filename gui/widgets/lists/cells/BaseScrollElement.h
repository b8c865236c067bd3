#pragma once

#include "gui/core/GUIView.h"
#include "gui/widgets/lists/geometry/IScrollElementFactory.h"

namespace engine {
class CanvasGroup;
}

namespace gui {

class ICarouselView;

// The base of every row of a list and every cell of a grid. It shows one item after the other, so filling it
// sets everything that can differ. It places itself, and the list follows its size.
class BaseScrollElement : public GUIView, public IScrollElement {
 public:
  // The index of the row, or of the line of a grid.
  int index() const { return _index; }
  void SetIndex(int index) { _index = index; }
  const std::string& poolId() const { return _poolId; }
  void SetPoolId(std::string poolId) { _poolId = std::move(poolId); }
  bool destroyed() const { return _destroyed; }
  // Through it a cell of a grid is unseen where there is no item.
  const Ref<CanvasGroup>& gridCellCanvasGroup() const { return _gridCellCanvasGroup; }
  void AddSelfCanvasGroupReference(const Ref<CanvasGroup>& canvasGroup) {
    _gridCellCanvasGroup = canvasGroup;
  }

  float Position() const override { return _position; }
  void SetPosition(float position) override { _position = position; }

  // ---- an override of one of these calls the base's, too
  void OnCreate(const Ref<ICarouselView>& containerView, int index);
  // Called when it has left the window.
  virtual void OnDispose();
  // In each frame in which it is in use, after the list has scrolled.
  virtual void LateUpdateHandler();
  virtual void UpdatePosition();

  void UpdatePositionFromLine(float position, int direction, bool isHorizontal);

 protected:
  // The place to let go of what it has loaded for its item. Icons that were loaded with `isPool` go by
  // themselves.
  virtual void OnClearResources() {}
  void OnDestroyed() override;
  // 1 when later elements lie further up or to the right, else -1.
  int direction() const;

  Ref<ICarouselView> _containerView;  // while it is in use

 private:
  void ReleaseResources();

  int _index = 0;
  float _position = 0, _size = 0;
  bool _destroyed = false, _isLaidOut = false;
  std::string _poolId;
  Ref<CanvasGroup> _gridCellCanvasGroup;
};

}  // namespace gui
