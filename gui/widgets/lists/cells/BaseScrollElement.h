#pragma once

#include "gui/core/GUIView.h"
#include "gui/widgets/lists/geometry/IScrollElementFactory.h"

namespace engine {
class CanvasGroup;
}

namespace gui {

class ICarouselView;

// The base of all rows of lists and cells of grids. Elements are reused for other items. So the code that
// fills an element must set everything that may differ between items.
class BaseScrollElement : public GUIView, public IScrollElement {
 public:
  // The index of the row, or of the line in a grid.
  int index() const { return _index; }
  void SetIndex(int index) { _index = index; }
  const std::string& poolId() const { return _poolId; }
  void SetPoolId(std::string poolId) { _poolId = std::move(poolId); }
  bool destroyed() const { return _destroyed; }
  // Used to hide a cell of a grid where there is no item.
  const Ref<CanvasGroup>& gridCellCanvasGroup() const { return _gridCellCanvasGroup; }
  void AddSelfCanvasGroupReference(const Ref<CanvasGroup>& canvasGroup) {
    _gridCellCanvasGroup = canvasGroup;
  }

  float Position() const override { return _position; }
  void SetPosition(float position) override { _position = position; }

  void OnCreate(const Ref<ICarouselView>& containerView, int index);

  // ---- overrides of these functions must call the base's function

  // Called when the element returns to its pool.
  virtual void OnDispose();
  // Called in each frame in which the element is in use, after the list has scrolled.
  virtual void LateUpdateHandler();
  virtual void UpdatePosition();

  void UpdatePositionFromLine(float position, int direction, bool isHorizontal);

 protected:
  // Must release what was loaded for the item. Only the assets of the object's GODestroyCatcher are released
  // automatically.
  virtual void OnClearResources() {}
  void OnDestroyed() override;
  // 1 if the list goes up or to the right, otherwise -1.
  int direction() const;

  Ref<ICarouselView> _containerView;  // null while the element isn't in use

 private:
  void ReleaseResources();

  int _index = 0;
  float _position = 0, _size = 0;
  bool _destroyed = false, _isLaidOut = false;
  std::string _poolId;
  Ref<CanvasGroup> _gridCellCanvasGroup;
};

}  // namespace gui
