#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

#include "kinds/generated/Ids.h"
#include "kinds/generated/VersionKind.h"

struct Save;
struct VersionSave;

// The version of the game that wrote a save, and whether this one can load it. Only the kind and the
// generation decide that; the four numbers are for display.
class Version {
 public:
  constexpr Version(uint32_t first, uint32_t second, uint32_t third, uint32_t fourth, VersionId versionKind,
                    uint32_t generation)
      : _first(first),
        _second(second),
        _third(third),
        _fourth(fourth),
        _generation(generation),
        _versionKind(versionKind) {}

  static Version LoadFrom(const Save& save);
  VersionSave ToSave() const;

  VersionId Kind() const { return _versionKind; }
  uint32_t Generation() const { return _generation; }

  // Whether the version `latest` can load saves of this version.
  bool CanLoadTo(const Version& latest) const;

  std::string ToString() const;  // ver2.6.5

  friend constexpr bool operator==(const Version& a, const Version& b) {
    return a._generation == b._generation && a._versionKind == b._versionKind;
  }

 private:
  uint32_t _first, _second, _third, _fourth;
  uint32_t _generation;
  VersionId _versionKind;
};

inline constexpr Version CurrentVersion(2, 6, 5, 0, VersionKind::product, 92);

bool CanLoad(const Save& save);

std::string VersionDescription(const std::filesystem::path& contentFolder, LanguageId language);
