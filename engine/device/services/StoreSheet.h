#pragma once

#include <functional>

namespace engine {

struct StoreProduct;

// Shows the dialog that a phone lays over the game before it takes money. This one says that it takes none.
void ShowStoreSheet(const StoreProduct& product, std::function<void(bool isBought)> answer);

}  // namespace engine
