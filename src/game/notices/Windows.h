#pragma once

#include <functional>
#include <list>
#include <memory>
#include <string>

struct Form;

// The dialog windows that the rules open over the game's page: questions, messages, input. Several can be
// open; the last one is on top and the only one that takes input.
class Windows {
 public:
  enum class Kind { question, input, message, story, processing };
  enum class Width { small, medium, large };
  using Action = std::function<void()>;
  using TextAction = std::function<void(const std::string& typed)>;

  struct Window {
    int id = 0;
    Kind kind = Kind::question;
    Width width = Width::small;
    std::string explainText;
    std::string buttonText;        // confirms
    std::string cancelButtonText;  // "X": the cross in the corner
    std::string present;           // the initial text of the input field
    bool canClose = true;          // without confirming
    bool closesBeside = true;      // a click beside it closes it too
    TextAction confirmAction;
    std::list<Action> OnCancelled;
    std::shared_ptr<Form> form;  // replaces the text and the buttons

    void DisableClose() { canClose = false; }
  };

  // Questions. `action` runs when the player confirms. The returned window can be changed until it is closed.
  Window& CreateDefault(Action action, std::string sentence, std::string buttonText,
                        Width width = Width::small);
  Window& CreateYesNo(Action action, std::string sentence, std::string buttonText,
                      std::string cancelButtonText);
  // Asks for a text, initially `present`.
  Window& CreateInputField(TextAction action, std::string sentence, std::string buttonText,
                           std::string present = "");

  // Messages. `next` runs when the player closes them, for instance to show the next one.
  Window& ShowFitting(std::string text, Action next = {});
  Window& ShowScrollable(std::string text, Action next = {});
  Window& ShowFixedWidth(std::string text, Action next = {});

  // Shows that something is in progress, until Finish.
  int ShowProcessing(std::string text);
  void Finish(int id);
  // Stays open until Finish or Cancel.
  int ShowForm(std::shared_ptr<Form> form);

  // The player's answers. Ignored for windows that are no longer open.
  void Confirm(int id, const std::string& typed = "");
  void Cancel(int id);

  const std::list<Window>& Open() const { return _open; }
  Window* Find(int id);  // nullptr once it is closed

 private:
  Window& Add(Kind kind, Width width, TextAction action, std::string text, std::string buttonText = "",
              std::string cancelText = "");
  void Close(int id);

  std::list<Window> _open;
  int _lastId = 0;
};
