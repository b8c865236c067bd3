#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

// In lists that the game's code hasn't filled, shows copies of the cell that their template names.
namespace demo {

// For the running game: the lists scroll, and reuse their cells.
void FillListsWithSamples(SceneObject& top);
// Shows a sample amount and resource on price buttons.
void FillPricesWithSamples(SceneObject& top);
// For pictures of templates without the running game: layout groups place the cells.
void LayOutSampleCells(SceneObject& top);

}  // namespace demo
