/*
 * Checks how the game's tagged texts turn into Qt text: a result is loaded into a QTextDocument
 * and read back as a reader would see it. LabelText gives short texts that may be plain or rich,
 * while ProseText gives HTML with links, colours and two-column tables. Apart from colours and
 * link tags, the checks look at plain text, character formats, frames and measured sizes, so the
 * markup itself may change as long as it still looks right.
 */
#include "ui/model/Markup.h"

#include <gtest/gtest.h>

#include <QTextCursor>
#include <QTextDocument>
#include <QTextTable>

// An unknown tag such as <shrug>, or a tag that never ends, has to stay visible as typed instead
// of vanishing with its content.
TEST(Markup, LabelsConvertTheGamesTags) {
  struct {
    const char* text;
    QString shown;
  } cases[] = {
      {"Sell reeds", "Sell reeds"},
      {"Salt & 3 < 4", "Salt & 3 < 4"},
      {"<b>Bold", "Bold"},
      {"<color=#FF4646>-2.50K</color> of 3K", "-2.50K of 3K"},
      {"a <shrug> b", "a <shrug> b"},
      {"Ilse <sprite=0><sprite=0>", "Ilse ★★"},
      {"Cost<indent=50%>: 12</indent>", "Cost : 12"},
      {"unfinished <color=#FF", "unfinished <color=#FF"},
  };
  for (const auto& c : cases) {
    QTextDocument document;
    const QString label = LabelText(c.text);
    // The label itself decides whether it is loaded as HTML or as plain text. A text such as "Salt
    // & 3 < 4" has to survive whichever way is chosen, so escaping it without making it look rich
    // would show the entities.
    Qt::mightBeRichText(label) ? document.setHtml(label) : document.setPlainText(label);
    EXPECT_EQ(document.toPlainText(), c.shown) << c.text;
  }
}

TEST(Markup, ColoursSpanColumnsAndLines) {
  const QString html = ProseText(
      "<color=#FF4646>Coin<line-height=0.001>\n<align=right>-2<line-height=1em></align>\nlack</color> have",
      Ground::night);
  // One colour tag covers Coin, -2 and lack. These land in two cells and a later line, and an HTML
  // element can't reach across a cell's border, so the colour has to be opened three times.
  EXPECT_EQ(html.count("#FF4646"), 3);
  QTextDocument document;
  document.setHtml(html);
  EXPECT_TRUE(document.toPlainText().endsWith("lack have")) << document.toPlainText().toStdString();
}

TEST(Markup, LinksToWebPagesCanBeOpenedInAProse) {
  const struct {
    const char* text;
    QString target;  // empty: it is no link
  } cases[] = {
      {R"(<link="https://a.example/?b=1&c=2">here</link>)", "https://a.example/?b=1&c=2"},
      {"<b><link=http://a.example>here</b></link>", "http://a.example"},
      {R"(<link="file:///etc/passwd">here</link>)", ""},
  };
  for (const auto& c : cases) {
    QTextDocument document;
    document.setHtml(ProseText(std::string("Look ") + c.text + "."));
    EXPECT_EQ(document.toPlainText(), "Look here.") << c.text;
    QTextCursor cursor(&document);
    // A cursor reports the format of the character before it. In "Look here." position 7 follows
    // the first e of the link, and position 10 follows the full stop.
    cursor.setPosition(7);
    EXPECT_EQ(cursor.charFormat().anchorHref(), c.target);
    cursor.setPosition(10);
    EXPECT_EQ(cursor.charFormat().anchorHref(), "") << "after the link";
    // Labels keep the words of a link but not the link itself.
    EXPECT_FALSE(LabelText(c.text).contains("<a"));
  }
}

// With the option for plain tooltips, the game writes white instead of red.
TEST(Markup, ColoursAreIgnoredOnAPage) {
  // White marks text that has no colour of its own here, so it must not be forced onto a light
  // page, where it would be unreadable.
  EXPECT_FALSE(LabelText("<color=#FFFFFF>Powder : -1</color>").contains("color"));
  EXPECT_FALSE(ProseText("<color=#FFFFFF>Powder : -1</color>").contains("color"));
}

// The three ways in which the game's texts put a name and its value on one line.
TEST(Markup, ColumnsShareALine) {
  for (const char* text :
       {"Coin<line-height=0.001>\n<align=right>-2<line-height=1em></align>", "Coin<indent=50%>: -2</indent>",
        "<align=right><margin-right=50%>Coin<line-height=0.001></"
        "align>\n<align=left><margin-right=0><pos=50%> : -2</pos><line-height=1em></align>"}) {
    QTextDocument document;
    document.setHtml(ProseText(text));
    // Columns are built as a table, which is a child frame of the document's root. Exactly one
    // frame means that the three notations give one table and no leftover blocks with frames.
    const QList<QTextFrame*> frames = document.rootFrame()->childFrames();
    ASSERT_EQ(frames.size(), 1) << text;
    const auto* table = qobject_cast<QTextTable*>(frames[0]);
    ASSERT_TRUE(table) << text;
    EXPECT_EQ(table->columns(), 2) << ProseText(text).toStdString();
    EXPECT_EQ(table->rows(), 1);
  }
}

// Also where there is no room for more.
TEST(Markup, ANameStandsApartFromItsValue) {
  const auto width = [](const char* text) {
    QTextDocument document;
    // A margin would count once in the single document but twice in the sum of the two others, and
    // so distort the comparison.
    document.setDocumentMargin(0);
    document.setHtml(ProseText(text));
    return document.idealWidth();
  };
  EXPECT_GE(width("Coin<line-height=0.001>\n<align=right>-2<line-height=1em></align>"),
            width("Coin") + width("-2") + 6);
}

// An empty line after columns has the same height as elsewhere.
TEST(Markup, AnEmptyLineBelowColumnsStaysOne) {
  const auto height = [](const char* text) {
    QTextDocument document;
    document.setHtml(ProseText(text));
    return document.size().height();
  };
  // The difference of two heights cancels the document's margins and leaves the height of one
  // line.
  const double line = height("a\nb") - height("a");
  EXPECT_NEAR(height("a<indent=50%>b</indent>\n\nc") - height("a<indent=50%>b</indent>\nc"), line, 1);
}
