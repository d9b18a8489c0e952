/*
 * Works out which version wrote a save and whether this build may load it. LoadFrom rebuilds the
 * version from the save, falling back on older fields, CanLoadTo judges it against another
 * version, and CanLoad joins the two for CurrentVersion. ToSave and ToString give a version's
 * stored and displayed forms.
 */
#include "game/save/Version.h"

#include <algorithm>

#include "engine/Csv.h"
#include "engine/Files.h"
#include "game/save/Save.h"

namespace {

// Versions whose saves can only be loaded by the same version.
constexpr Version UnloadableVersions[] = {{0, 0, 0, 0, VersionKind::product, 39},
                                          {0, 0, 0, 0, VersionKind::test, 39},
                                          {0, 0, 0, 0, VersionKind::test, 38}};

}  // namespace

Version Version::LoadFrom(const Save& save) {
  const VersionSave& v = save.versionSave;
  if (v._initialized || v._first || v._second || v._third || v._fourth || v._generation ||
      v._versionKind.Order)
    return {v._first, v._second, v._third, v._fourth, v._versionKind, v._generation};
  // Saves from before the version was stored.
  if (save.generation_version_int != 0)
    return {2, 0, 5, 0, save.lastVersionKind, static_cast<uint32_t>(save.version_int)};
  // CanLoadTo refuses this kind, so a save without any version can't be loaded.
  return {1, 0, 0, 0, VersionKind::drossmereBeta, 0};
}

VersionSave Version::ToSave() const {
  // Here the generation stands before the kind, the reverse of the constructor; the closing true
  // marks the version as stored.
  return {_first, _second, _third, _fourth, _generation, _versionKind, true};
}

bool Version::CanLoadTo(const Version& latest) const {
  if (_versionKind == VersionKind::drossmereBeta) return false;
  if (_versionKind == VersionKind::restrictedTest) return latest == *this;
  if (std::ranges::find(UnloadableVersions, *this) != std::end(UnloadableVersions)) return latest == *this;
  // Older or equal generations load: 91 goes into 92, 93 does not.
  return latest._generation >= _generation;
}

std::string Version::ToString() const {
  std::string text =
      "ver" + std::to_string(_first) + "." + std::to_string(_second) + "." + std::to_string(_third);
  if (_fourth != 0) text += "." + std::to_string(_fourth);
  if (_versionKind == VersionKind::test) text += ".test";
  if (_versionKind == VersionKind::restrictedTest) text += ".restrictedTest";
  return text;
}

bool CanLoad(const Save& save) {
  return save.generation_version_int != 0 && Version::LoadFrom(save).CanLoadTo(CurrentVersion);
}

std::string VersionDescription(const std::filesystem::path& contentFolder, LanguageId language) {
  const auto rows = GeneratesCsv(ReadFile(contentFolder / "Version.csv").value_or(""));
  if (rows.empty()) return {};
  // Orders count from 1; an Order of 0 wraps to a huge number and falls back to the first column.
  const auto column = static_cast<size_t>(language.Order - 1);
  return column < rows[0].size() ? rows[0][column] : rows[0][0];
}
