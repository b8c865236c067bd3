#pragma once

namespace engine {

// Something that can be faded: a picture, a text, a group of them.
class Fading {
 public:
  virtual float alpha() const = 0;
  virtual void SetAlpha(float alpha) = 0;

 protected:
  ~Fading() = default;
};

}  // namespace engine
