#pragma once

#include <string>

#include "engine/ui/Image.h"

namespace core {

// Remembers which address an image shows, so that the same picture isn't loaded again.
class LoadedAddressableResourceMetadata final : public Component {
 public:
  void UpdateData(std::string address, const Ref<Image>& image) {
    _address = std::move(address);
    _image = image;
    _sourceImageName = image->sprite() ? image->sprite()->name() : "";
  }
  void InvalidateCache() { _image = nullptr; }
  // Returns false if the image shows another address, or if its sprite has changed since UpdateData.
  bool IsTheSameAsLoaded(const std::string& address) const {
    return !address.empty() && address == _address && _image && _image->sprite() &&
           _image->sprite()->name() == _sourceImageName;
  }

 private:
  std::string _address, _sourceImageName;
  Ref<Image> _image;
};

}  // namespace core
