#pragma once

#include "gui/core/GUIView.h"
#include "gui/widgets/lists/geometry/IScrollElementFactory.h"

namespace engine {
class CanvasGroup;
}

namespace gui {

class ICarouselView;

// The base of every row of a list and every cell of a grid. It is reused for one item after the other, so
// filling it must set everything that can differ. It places itself, and the list adapts to its size.
class BaseScrollElement : public GUIView, public IScrollElement {
 public:
  // The index of the row, or of the line of a grid.
  int index() const { return _index; }
  void SetIndex(int index) { _index = index; }
  const std::string& poolId() const { return _poolId; }
  void SetPoolId(std::string poolId) { _poolId = std::move(poolId); }
  bool destroyed() const { return _destroyed; }
  // By this group a cell of a grid is made invisible where there is no item.
  const Ref<CanvasGroup>& gridCellCanvasGroup() const { return _gridCellCanvasGroup; }
  void AddSelfCanvasGroupReference(const Ref<CanvasGroup>& canvasGroup) {
    _gridCellCanvasGroup = canvasGroup;
  }

  float Position() const override { return _position; }
  void SetPosition(float position) override { _position = position; }

  // ---- an override of one of these calls the base's, too
  void OnCreate(const Ref<ICarouselView>& containerView, int index);
  // Called when the element has left the window.
  virtual void OnDispose();
  // Called in each frame in which the element is in use, after the list has scrolled.
  virtual void LateUpdateHandler();
  virtual void UpdatePosition();

  void UpdatePositionFromLine(float position, int direction, bool isHorizontal);

 protected:
  // Release here what was loaded for the item. Icons that were loaded with `isPool` are released by
  // themselves.
  virtual void OnClearResources() {}
  void OnDestroyed() override;
  // 1 when later elements lie further up or to the right, else -1.
  int direction() const;

  Ref<ICarouselView> _containerView;  // while the element is in use

 private:
  void ReleaseResources();

  int _index = 0;
  float _position = 0, _size = 0;
  bool _destroyed = false, _isLaidOut = false;
  std::string _poolId;
  Ref<CanvasGroup> _gridCellCanvasGroup;
};

}  // namespace gui
