#pragma once

#include <functional>

namespace engine {

struct StoreProduct;

// Shows a dialog like the one in which a phone confirms purchases. Its text says that no money is taken.
void ShowStoreSheet(const StoreProduct& product, std::function<void(bool isBought)> answer);

}  // namespace engine
