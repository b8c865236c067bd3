#pragma once

#include <functional>

namespace engine {

struct StoreProduct;

// Asks the player to confirm a simulated purchase, in a dialog like that of a phone's store. It says that no
// money is taken.
void ShowStoreSheet(const StoreProduct& product, std::function<void(bool isBought)> answer);

}  // namespace engine
