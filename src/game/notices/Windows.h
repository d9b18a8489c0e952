#pragma once

#include <functional>
#include <list>
#include <memory>
#include <string>

struct Form;

// Now and then the game asks before it goes on, or tells something that must not be overlooked: a page is
// laid over the book. Several can lie there; the last one is on top, and only its buttons count.
class Windows {
 public:
  enum class Layout { Default, Wide, Large, YesNo, InputField, Fitting, Scrollable, FixedWidth, Processing };
  using Action = std::function<void()>;
  using TextAction = std::function<void(const std::string& typed)>;

  struct Window {
    int id = 0;
    Layout layout = Layout::Default;
    std::string explainText;
    std::string buttonText;        // of the button that goes on
    std::string cancelButtonText;  // "X" is the cross in the corner
    std::string present;           // what an input field starts with
    bool canClose = true;          // without going on
    TextAction confirmAction;
    std::list<Action> OnCancelled;
    std::shared_ptr<Form> form;  // takes the place of the text and the buttons

    void DisableClose() { canClose = false; }
  };

  // Asks. The action runs when the player agrees. The returned window is good for changes until it closes.
  Window& CreateDefault(Action action, std::string sentence, std::string buttonText);
  Window& CreateWide(Action action, std::string sentence, std::string buttonText);
  Window& CreateLarge(Action action, std::string sentence, std::string buttonText);
  Window& CreateYesNo(Action action, std::string sentence, std::string buttonText,
                      std::string cancelButtonText);
  // Asks for a text. The field starts with `present`.
  Window& CreateInputField(TextAction action, std::string sentence, std::string buttonText,
                           std::string present = "");

  // Tells. `next` runs when the player has read it: the next page of a lesson, the next reward.
  Window& ShowFitting(std::string text, Action next = {});
  Window& ShowScrollable(std::string text, Action next = {});
  Window& ShowFixedWidth(std::string text, Action next = {});

  // Keeps the player waiting until Finish.
  int ShowProcessing(std::string text);
  void Finish(int id);
  // Stays open, whatever is submitted, until Finish or Cancel.
  int ShowForm(std::shared_ptr<Form> form);

  // The player's answers. What isn't open (any more) is passed over.
  void Confirm(int id, const std::string& typed = "");
  void Cancel(int id);

  const std::list<Window>& Open() const { return _open; }
  Window* Find(int id);  // null once it is closed

 private:
  Window& Add(Layout layout, TextAction action, std::string text, std::string buttonText,
              std::string cancelText);
  void Close(int id);

  std::list<Window> _open;
  int _lastId = 0;
};
