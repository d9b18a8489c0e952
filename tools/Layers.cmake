# How a layer is built. Most of the compiler's time goes into reading headers, so those that nearly everybody
# needs are precompiled, and the sources of a folder are compiled as one: names in their unnamed namespaces must differ.

set(COMMON_HEADERS
    <algorithm> <array> <bitset> <chrono> <cmath> <coroutine> <deque> <filesystem> <functional> <map> <memory>
    <optional> <ranges> <set> <span> <string> <unordered_map> <variant> <vector> <fmt/format.h>
    <game/Main.h> <game/Process.h> <game/conditions/Condition.h> <game/content/MasterData.h> <game/dealings/Dealing.h>
    <game/notices/Log.h> <game/resources/Resources.h> <game/stats/Stats.h> <game/texts/Texts.h>)
set(QT_HEADERS <QObject> <QAbstractListModel> <QVariant> <QQuickItem> <QQuickView> <QQmlEngine> <QPainter>)

# compile_by_folder(target sources...). CMake's own unity files hold absolute paths, so a compiler cache couldn't
# serve two checkouts.
function(compile_by_folder target)
  set(folders "")
  list(FILTER ARGN INCLUDE REGEX "\\.cpp$")
  set_source_files_properties(${ARGN} PROPERTIES HEADER_FILE_ONLY ON)
  foreach(source ${ARGN})
    cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${CMAKE_SOURCE_DIR}/src)
    cmake_path(GET source PARENT_PATH folder)
    string(REPLACE "/" "_" folder ${folder})
    list(APPEND folders ${folder})
    string(APPEND includes_${folder} "#include \"${source}\"\n")
  endforeach()
  list(REMOVE_DUPLICATES folders)
  foreach(folder ${folders})
    file(CONFIGURE OUTPUT folders/${folder}.cpp CONTENT "${includes_${folder}}")
    target_sources(${target} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/folders/${folder}.cpp)
  endforeach()
endfunction()

# quellmar_layer(name LINKS libraries...): a static library of everything in src/<name>.
function(quellmar_layer name)
  cmake_parse_arguments(LAYER "" "" "LINKS" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${name}/*.cpp ${CMAKE_SOURCE_DIR}/src/${name}/*.h)
  add_library(${name} STATIC ${sources})
  target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR}/src)
  target_link_libraries(${name} PUBLIC ${LAYER_LINKS} PRIVATE project_flags)
  compile_by_folder(${name} ${sources})
endfunction()
