/*
 * Fills lists and price buttons with samples. EmptyListsOf picks the lists that name a cell and
 * have no presenter yet. In the running game each of them gets a carousel; for pictures, layout
 * groups place plain copies of the cell instead. Price buttons take their amount and resource from
 * what their own label and icon already show.
 */
#include "demo/look/SampleCells.h"

#include "engine/scene/Templates.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/widgets/lists/Carousel.h"
#include "gui/widgets/lists/CarouselScrollRect.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

using ListView = gui::ScrollRectCarouselView;

constexpr int ItemsInGame = 30, LinesInPicture = 8;

// Holds the carousel on the list's own object, so that it outlives the function that fills it.
struct SampleItems final : Component {
  gui::Carousel<int> cells;
};

std::vector<Ref<ListView>> EmptyListsOf(SceneObject& top) {
  std::vector<Ref<ListView>> lists = top.GetAllInChildren<ListView>(Inactive::included);
  std::erase_if(lists,
                [](const Ref<ListView>& list) { return list->cell.empty() || list->carouselPresenter(); });
  return lists;
}

template <class Group>
void Arrange(SceneObject& object, float spacing) {
  Ref<Group> group = object.Add<Group>();
  group->SetSpacing(spacing);
  group->SetAlignment(Alignment::center);
}

}  // namespace

void FillListsWithSamples(SceneObject& top) {
  for (const Ref<ListView>& list : EmptyListsOf(top)) {
    gui::Carousel<int>& cells = list->object().Add<SampleItems>()->cells;
    cells.Init(list, [](gui::BaseScrollElement&, const int&) {});
    // The items are 30 zeros: only their number matters, for the callback above ignores them.
    cells.Show(std::vector<int>(ItemsInGame));
  }
}

void FillPricesWithSamples(SceneObject& top) {
  for (const Ref<gui::BuyButton>& button : top.GetAllInChildren<gui::BuyButton>(Inactive::included)) {
    Ref<SceneObject> amount = button->object().FindDeep("price"),
                     icon = button->object().FindDeep("priceIcon");
    if (!amount || !icon || !icon->Get<Image>()->sprite()) continue;
    auto count = ParseNumber<int64_t>(amount->Get<Text>()->text());
    const std::string& sprite = icon->Get<Image>()->sprite()->name();
    // For a sprite named "icons/gold" this parses "gold". Without a slash rfind returns npos, and
    // npos + 1 is 0, so the whole name is taken.
    auto resource = ParseEnum<data::ResourceType>(sprite.substr(sprite.rfind('/') + 1));
    if (count && resource)
      button->SetPrice(data::PriceContainer::FromResource(*count, *resource), gui::BuyActionType::Buy);
  }
}

void LayOutSampleCells(SceneObject& top) {
  for (const Ref<ListView>& list : EmptyListsOf(top)) {
    Ref<SceneObject> cell = TheTemplates().Find(list->cell);
    if (!cell || !cell->Get<gui::BaseScrollElement>()) {
      TheConsole().Write(ConsoleKind::error,
                         list->object().path() + ": there is no cell template " + list->cell);
      continue;
    }
    list->itemsRoot();  // also attaches the content to the list's edge
    SceneObject& content = list->rawScrollRect()->content()->object();
    if (list->isHorizontal())
      Arrange<HorizontalGroup>(content, list->spacing);
    else
      Arrange<VerticalGroup>(content, list->spacing);
    // The content takes the size of its cells only in the direction in which the list scrolls.
    content.Add<SizeFitter>()->SetFits(list->isHorizontal(), !list->isHorizontal());
    for (int i = 0; i < LinesInPicture; ++i) {
      Ref<SceneObject> line = &content;
      // With 3 columns each of the 8 lines becomes a group of its own, 24 cells in all; with one
      // column the cells go straight into the content.
      if (list->columns > 1)
        Arrange<HorizontalGroup>(*(line = SceneObject::Create("line", line)), list->spacing);
      for (int column = 0; column < list->columns; ++column) cell->Copy(line);
    }
  }
}

}  // namespace demo
