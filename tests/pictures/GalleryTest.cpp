/*
 * Draws QML pages in the light and the dark theme and saves them as pictures for people to look
 * at. Each test opens a window, hands its data to the QML context, loads a page and takes one
 * picture per theme. The data must be set before setSource, because the bindings of the page look
 * it up while it loads.
 */
#include <gtest/gtest.h>

#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickItem>

#include "game/texts/Texts.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/FolderDungeonKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"
#include "ui/model/Markup.h"

// Look at the pictures: QUELLMAR_PICTURES=/tmp/pictures quellmar_ui_tests --gtest_filter='Gallery.*'
TEST(Gallery, ShowsEveryWidgetInBothThemes) {
  Player player({1280, 1034});
  player.view.setInitialProperties({});
  QQmlContext& context = *player.view.rootContext();
  // These texts cover the cases of the markup conversion: rows with a value on the right, a colour
  // that spans two lines, and prose with indents, bold and italics.
  context.setContextProperty(
      "rows", ProseLines("Stamina<line-height=0.001>\n<align=right>-0.80<line-height=1em></align>\n"
                         "Coin<line-height=0.001>\n<align=right>+1.20<line-height=1em></align>"));
  context.setContextProperty(
      "lack", ProseLines("<color=#FF4646>Lamp oil<line-height=0.001>\n<align=right>-1</color>"));
  context.setContextProperty(
      "prose", ProseText("Best rank<indent=50%>: <b>12</b></indent>\nRituals<indent=50%>: 3</indent>\n"
                         "Plain words with <i>voice</i>."));
  player.view.setSource(QUrl::fromLocalFile((SourceFolder() / "tests/pictures/Gallery.qml").c_str()));
  // Done before the first picture, so that it shows this item in its hovered state.
  player.Hover("pointed");
  player.Picture("parts-light");
  player.Theme("dark", true);
  player.Picture("parts-dark");
}

TEST(Gallery, EveryAreaHasItsPicture) {
  Player player({1280, 1160});
  player.view.setInitialProperties({});
  QStringList areas;
  for (const AreaId area : AreaId::All()) {
    const QString name = QString::fromStdString(std::string(area.Name()));
    // Leaves out the nothing entry and areas for which ContainsName is false, since they have no
    // text to show.
    if (ContainsName(area) && area != AreaKind::nothing) areas += name;
  }
  // Guards against a filter that drops nearly all areas, which would still give a picture.
  EXPECT_GT(areas.size(), 20);
  player.view.rootContext()->setContextProperty("areas", areas);
  player.view.setSource(QUrl::fromLocalFile((SourceFolder() / "tests/pictures/Places.qml").c_str()));
  player.Picture("places");
  player.Theme("dark", true);
  player.Picture("places-night");
}

TEST(Gallery, EveryDungeonGroupHasItsPicture) {
  Player player({1280, 860});
  player.view.setInitialProperties({});
  QStringList folders;
  for (const FolderDungeonId folder : FolderDungeonId::All()) {
    if (ContainsName(folder) && folder != FolderDungeonKind::nothing)
      folders += QString::fromStdString(std::string(folder.Name()));
  }
  player.view.rootContext()->setContextProperty("folders", folders);
  player.view.setSource(QUrl::fromLocalFile((SourceFolder() / "tests/pictures/Voyages.qml").c_str()));
  player.Picture("voyages");
  // The page has an item for each folder, found by its name. If the property known is false or
  // doesn't exist, toBool() gives false and the message tells which folder it was.
  for (const QString& folder : folders)
    EXPECT_TRUE(player.Find(folder)->property("known").toBool()) << folder.toStdString();
  player.Theme("dark", true);
  player.Picture("voyages-night");
}
