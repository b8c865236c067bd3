#pragma once

#include <functional>

namespace engine {

struct StoreProduct;

// Shows a copy of the phone's purchase dialog, which says that no money is taken.
void ShowStoreSheet(const StoreProduct& product, std::function<void(bool isBought)> answer);

}  // namespace engine
