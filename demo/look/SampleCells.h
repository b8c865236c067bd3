#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

// Fills lists that have no presenter with copies of the cell that their template names.
namespace demo {

// Use this in the running game: the lists scroll, and reuse their cells.
void FillListsWithSamples(SceneObject& top);
// Shows a sample amount and resource on price buttons.
void FillPricesWithSamples(SceneObject& top);
// Use this for a picture without the game's code: layout groups place the cells.
void LayOutSampleCells(SceneObject& top);

}  // namespace demo
