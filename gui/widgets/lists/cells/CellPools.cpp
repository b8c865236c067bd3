/*
 * Creates a list's cells from templates and keeps returned ones for reuse. Take prefers a free
 * cell with the requested id and creates one otherwise, and GiveBack files the cell under the id
 * that Take stored in it. Each created cell is also recorded in _all, so the destructor reaches
 * those in use as well as the free ones.
 */
#include "gui/widgets/lists/cells/CellPools.h"

#include "core/pools/ObjectPoolFactory.h"
#include "engine/ui/LayoutElement.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/widgets/lists/ICarouselView.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

constexpr float FarAway = -20000;  // below the lower edge of any screen

void Park(BaseScrollElement& cell) {
  RectTransform& rect = cell.rectTransform();
  // Keeps x, because placing a cell in a vertical list sets only y.
  rect.SetAnchoredPosition({rect.anchoredPosition().x, FarAway});
}

// Stretches `wide` rows to the width of their list, and `tall` cells to the height of their horizontal list.
void StretchAcross(RectTransform& rect, bool isHorizontal) {
  Ref<LayoutElement> needs = rect.object().Get<LayoutElement>();
  if (!needs || needs->GetFlexibleSize(isHorizontal ? 1 : 0) <= 0) return;
  if (isHorizontal)
    rect.SetAnchors({0, 0}, {0, 1});
  else
    rect.SetAnchors({0, 1}, {1, 1});
  // Zero size delta on the stretched axis makes the cell exactly as large as its parent there. In
  // a vertical list, {300, 80} becomes {0, 80}.
  rect.SetSizeDelta(rect.sizeDelta() * (isHorizontal ? Vector2{1, 0} : Vector2{0, 1}));
}

}  // namespace

CellPools::CellPools(CellTemplates templates, Ref<ICarouselView> view)
    : _templates(std::move(templates)), _view(std::move(view)) {}

CellPools::~CellPools() {
  for (const Ref<SceneObject>& cell : _all)
    if (cell) cell->Destroy();
}

Ref<BaseScrollElement> CellPools::Take(const std::string& id) {
  // Without templates, an empty id finds nothing and ends in the error below.
  const std::string* path = _templates.empty() && !id.empty() ? &id : _templates.Find(id);
  if (!path) {
    CustomLog::LogError("can not find pool for cells with id " + id);
    return {};
  }
  Ref<BaseScrollElement> cell;
  // The pop runs after each assignment, so the chosen cell leaves the pool and null entries before
  // it are discarded.
  for (std::vector<Ref<BaseScrollElement>>* free = _free.Find(id); !cell && free && !free->empty();
       free->pop_back())
    cell = free->back();
  if (!cell) cell = Create(*path);
  cell->SetPoolId(id);
  return cell;
}

Ref<BaseScrollElement> CellPools::Create(const std::string& path) {
  // "lists/Row" splits into the folder "lists/" and the name "Row". Without a slash, rfind returns
  // npos, adding 1 wraps to 0, and the whole path is the name.
  size_t name = path.rfind('/') + 1;
  Ref<BaseScrollElement> cell =
      ObjectPoolFactory<BaseScrollElement>(path.substr(name), path.substr(0, name), _view->itemsRoot())
          .CreateObject();
  _all.push_back(&cell->object());
  cell->object().SetTag(std::string(GOUtils::CarouselViewTag));
  cell->object().SetActive(true);
  StretchAcross(cell->rectTransform(), _view->isHorizontal());
  Park(*cell);
  return cell;
}

void CellPools::GiveBack(const Ref<BaseScrollElement>& cell) {
  if (!cell) return;
  Park(*cell);
  _free[cell->poolId()].push_back(cell);
}

}  // namespace gui
