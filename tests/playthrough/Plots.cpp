/*
 * Draws one life of a chronicle as an SVG picture, with plots stacked from top to bottom over a
 * common time axis. A canvas first gathers the life's stretches and samples; then each plot
 * appends its markup to one string and moves the lower edge down. Finishing has to come last,
 * because the hour labels and the picture's height depend on where the last plot ended. A life
 * without samples gives an empty string.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "playthrough/Report.h"
#include "support/player/Diagnosis.h"

using namespace autoplay;

namespace {

using Sample = Chronicle::Sample;

constexpr double Left = 60, Width = 900, Height = 170, Gap = 40;  // pixels, of each plot

struct Curve {
  const char* name;
  double Sample::*number;
  const char* color;
};

class Canvas {
 public:
  Canvas(const Chronicle& chronicle, int life) {
    for (const Chronicle::Stretch& stretch : chronicle.stretches) {
      if (stretch.life != life) continue;
      // These point into the chronicle, which must outlive the canvas.
      _stretches.push_back(&stretch);
      _samples.insert(_samples.end(), stretch.samples.begin(), stretch.samples.end());
    }
  }

  void Plot(std::initializer_list<Curve> curves, bool isLogarithmic) {
    if (_samples.empty()) return;
    const auto scaled = [=](double value) {
      return isLogarithmic ? std::log10(std::max(value, 1.0)) : value;
    };
    // Starting at 1 keeps the division in y and the step between grid lines from being zero.
    double highest = 1;
    for (const Curve& curve : curves) {
      for (const Sample& sample : _samples)
        highest = std::max(highest, std::ceil(scaled(sample.*curve.number)));
    }
    _bottom += Gap + Height;
    const auto y = [&](double height) { return _bottom - Height * height / highest; };
    // At most six lines, at whole heights: a highest of 7 gives steps of 2 and lines at 0, 2, 4
    // and 6.
    for (double height = 0; height <= highest; height += std::ceil(highest / 5)) {
      Line(Left, y(height), Left + Width, y(height));
      Text(Left - 6, y(height) + 4, isLogarithmic ? fmt::format("1e{}", height) : Short(height), "#777",
           "end");
    }
    for (const Chronicle::Stretch* stretch : _stretches) {
      Line(X(stretch->begin), _bottom, X(stretch->begin), _bottom - Height);
      Text(X(stretch->begin) + 3, _bottom - Height + 12, std::to_string(stretch->chapter), "#777");
    }
    double legend = Left;
    for (const Curve& curve : curves) {
      Text(std::exchange(legend, legend + 160), _bottom - Height - 8, curve.name, curve.color);
      _svg +=
          fmt::format("<polyline fill=\"none\" stroke=\"{}\" stroke-width=\"1.5\" points=\"", curve.color);
      // The mean is taken before the logarithm. It can't exceed the highest sample, so the curve
      // stays within the plot.
      for (size_t i = 0; i < _samples.size(); ++i)
        _svg += fmt::format("{:.1f},{:.1f} ", X(_samples[i].second), y(scaled(Smoothed(i, curve.number))));
      _svg += "\"/>\n";
    }
  }

  std::string Finish() {
    if (_samples.empty()) return {};
    const double begin = _stretches.front()->begin, hours = (_stretches.back()->end - begin) / Hour;
    // Labels stand at whole hours, 13 at most: 30 hours give steps of 3.
    for (double hour = 0; hour <= hours; hour += std::ceil(hours / 12))
      Text(X(begin + hour * Hour), _bottom + 18, fmt::format("{} h", hour), "#777", "middle");
    return fmt::format(
        "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{0}\" height=\"{1}\" font-family=\"sans-serif\" "
        "font-size=\"12\">\n"
        "<rect width=\"{0}\" height=\"{1}\" fill=\"white\"/>\n{2}</svg>\n",
        Left + Width + 20, _bottom + 30, _svg);
  }

 private:
  // Needs at least one stretch, so Plot and Finish return early when there are no samples.
  double X(double second) const {
    return Left + Width * (second - _stretches.front()->begin) /
                      (_stretches.back()->end - _stretches.front()->begin);
  }

  // The mean of five minutes.
  double Smoothed(size_t index, double Sample::*number) const {
    // Looks back only: index 6 takes samples 2 to 6, index 2 just the first three.
    const size_t first = index < 4 ? 0 : index - 4;
    double sum = 0;
    for (size_t i = first; i <= index; ++i) sum += _samples[i].*number;
    return sum / static_cast<double>(index - first + 1);
  }

  void Line(double x1, double y1, double x2, double y2) {
    _svg += fmt::format("<path d=\"M{:.1f} {:.1f}L{:.1f} {:.1f}\" stroke=\"#ddd\"/>\n", x1, y1, x2, y2);
  }

  // The text goes in unescaped, so it must not contain a less-than sign or an ampersand.
  void Text(double x, double y, const std::string& text, const char* color, const char* anchor = "start") {
    _svg += fmt::format("<text x=\"{:.1f}\" y=\"{:.1f}\" fill=\"{}\" text-anchor=\"{}\">{}</text>\n", x, y,
                        color, anchor, text);
  }

  std::vector<const Chronicle::Stretch*> _stretches;
  std::vector<Sample> _samples;
  std::string _svg;
  double _bottom = 0;  // of the last plot
};

}  // namespace

std::string SvgPlots(const Chronicle& chronicle, int life) {
  constexpr const char *Blue = "#2a5d9f", *Ochre = "#b07a12", *Red = "#b03a2e";
  Canvas canvas(chronicle, life);
  canvas.Plot({{"Rank", &Sample::rank, Blue}}, false);
  canvas.Plot({{"Experience a minute", &Sample::exp, Blue}, {"Gold a minute", &Sample::gold, Ochre}}, true);
  canvas.Plot({{"Party strength", &Sample::strength, Blue}, {"Hardest open dungeon", &Sample::enemies, Red}},
              true);
  return canvas.Finish();
}
