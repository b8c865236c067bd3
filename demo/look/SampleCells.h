#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

// Fills the lists that the game's code hasn't filled. Each list shows copies of the cell that its template
// names.
namespace demo {

// Fills lists with sample cells in the running game. The lists scroll, and reuse their cells.
void FillListsWithSamples(SceneObject& top);
// Shows a sample amount and resource on price buttons.
void FillPricesWithSamples(SceneObject& top);
// Fills lists with sample cells when a picture of a template is made without running the game. Layout groups
// place the cells.
void LayOutSampleCells(SceneObject& top);

}  // namespace demo
