/*
 * Blurs a texture by copying it several times through a shader. For the Gaussian filters it
 * computes a kernel, folds pairs of weights into single texture reads, and copies once across and
 * once down. For the Kawase filters it copies two to four times, alternating between two textures.
 * The kernel stays in shader globals between calls and is computed again only when the filter
 * changes.
 */
#include "game/scene/render/effects/Blurrer.h"

#include <numbers>
#include <numeric>

#include "engine/render/FrameRenderer.h"
#include "game/scene/render/ShaderProperies.h"
#include "libs/base/Text.h"

namespace scene {
namespace {

using Filter = BlurSettings::BlurFilter;
using Shader = ShaderProperies;

std::vector<float> Bell(int size, double sigma) {
  int middle = size / 2;
  std::vector<float> kernel;
  for (int i = 0; i < size; ++i) {
    // y is the same for each weight, so it cancels out, like the divisor, when the sum is scaled
    // to 1. The root widens the curve: its deviation is sigma times the square root of 2.
    double x = (i - middle) / sigma, y = middle / sigma;
    kernel.push_back(
        float(std::sqrt(std::exp(-0.5 * (x * x + y * y)) / (2 * std::numbers::pi * sigma * sigma))));
  }
  auto sum = float(std::accumulate(kernel.begin(), kernel.end(), 0.0));
  for (float& weight : kernel) weight /= sum;
  return kernel;
}

// The narrowest bell curve that gives the outermost pixel a noticeable weight.
std::vector<float> FittingBell(int size) {
  // Searches in steps of 1, then 0.1, then 0.01, going back one step from the first sigma that
  // fits. For size 7 these are 1, 0.7 and about 0.68.
  for (double sigma = 1, step = 1; sigma <= 1000; sigma += step) {
    std::vector<float> kernel = Bell(size, sigma);
    // The negation makes NaN count as too narrow: for size 7 and sigma 0.1, all weights round to 0
    // and are divided by a sum of 0.
    if (!(kernel[0] > 0.02f / float(size))) continue;
    if (step <= 0.02) return kernel;
    sigma -= step;
    step *= 0.1;
  }
  return {};
}

}  // namespace

std::vector<Blurrer::Tap> Blurrer::GaussianTaps(int kernelSize) {
  std::vector<float> kernel = FittingBell(kernelSize);
  std::vector<Tap> taps;
  if (kernel.empty()) return taps;
  size_t middle = kernel.size() / 2;
  kernel[middle] /= 2;  // the shader reads the middle twice, once for each side
  for (size_t out = 0; out < middle; out += 2) {
    // Linear filtering mixes two neighbours in one read: weights 0.3 and 0.1 at distances 0 and 1
    // become weight 0.4 at offset 0.25.
    float inner = kernel[middle - out], outer = kernel[middle - out - 1];
    taps.push_back({inner + outer, float(out) + outer / (inner + outer)});
  }
  return taps;
}

Blurrer::Blurrer() : _material(Material::Create("Blur")) {}

Blurrer::~Blurrer() {
  if (_material) _material->Destroy();
}

void Blurrer::LoadKernel(int kernelSize) {
  ShaderGlobals& globals = TheShaderGlobals();
  std::vector<Tap> taps = GaussianTaps(kernelSize);
  // Sizes 7 and 9 give two taps, 11 and 13 three, 15 and 17 four.
  for (size_t count : {2, 3, 4}) globals.SetKeyword(Format("G{0}x{0}", count), count == taps.size());
  for (size_t i = 0; i < taps.size(); ++i) {
    globals.SetFloat(Shader::gWeight[i], taps[i].weight);
    globals.SetFloat(Shader::gOffset[i], taps[i].offset);
  }
}

void Blurrer::Blur(Filter filter, const Ref<Texture>& source, const Ref<RenderTexture>& temp,
                   const Ref<RenderTexture>& dest) {
  ShaderGlobals& globals = TheShaderGlobals();
  Vector2 pixel{1 / source->size().x, 1 / source->size().y};
  bool isNew = std::exchange(_prevBlurFilter, filter) != filter;
  if (filter >= Filter::Gaussian7x7 && filter <= Filter::Gaussian17x17) {
    if (isNew) LoadKernel(7 + 2 * int(filter));
    _material->SetShader("Blur");
    globals.SetVector(Shader::PixelOffset, {pixel.x, 0});
    TheFrameRenderer().Copy(source, temp, _material);
    globals.SetVector(Shader::PixelOffset, {0, pixel.y});
    TheFrameRenderer().Copy(temp, dest, _material);
  } else if (filter >= Filter::Kawase2Pass && filter <= Filter::Kawase4Pass) {
    _material->SetShader("Kawase");
    globals.SetVector(Shader::HalfPixelSize, {pixel.x / 2, pixel.y / 2});
    Ref<Texture> from = source;
    for (int left = 2 + int(filter) - int(Filter::Kawase2Pass); left > 0; --left) {
      // The last pass has left at 1 and so ends in dest: three passes write dest, temp, dest.
      const Ref<RenderTexture>& to = left % 2 ? dest : temp;
      globals.SetFloat(Shader::KawaseFilterIteration, from == source ? 0 : 0.5f);
      TheFrameRenderer().Copy(from, to, _material);
      from = to;
    }
  }
}

}  // namespace scene
