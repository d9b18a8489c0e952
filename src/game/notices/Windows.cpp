/*
 * Keeps the open dialogs in a list and hands out references or ids to them. The creating methods
 * go through Add, which puts the new window last. An answer comes back by id through Confirm or
 * Cancel, which removes the window first and then runs the actions stored in it. An id outlives
 * its window, so a late answer finds nothing and is dropped.
 */
#include "game/notices/Windows.h"

#include <algorithm>
#include <utility>

namespace {

// An empty action has to stay empty: wrapped in the lambda it would pass the check in Confirm and
// then throw when called.
Windows::TextAction IgnoringText(Windows::Action action) {
  if (!action) return {};
  return [action = std::move(action)](const std::string&) { action(); };
}

}  // namespace

Windows::Window& Windows::Add(Kind kind, Width width, TextAction action, std::string text,
                              std::string buttonText, std::string cancelText) {
  // Ids start at 1 and count up, and a list keeps the returned reference valid while other windows
  // open and close.
  return _open.emplace_back(Window{.id = ++_lastId,
                                   .kind = kind,
                                   .width = width,
                                   .explainText = std::move(text),
                                   .buttonText = std::move(buttonText),
                                   .cancelButtonText = std::move(cancelText),
                                   .confirmAction = std::move(action)});
}

Windows::Window& Windows::CreateDefault(Action action, std::string sentence, std::string buttonText,
                                        Width width) {
  return Add(Kind::question, width, IgnoringText(std::move(action)), std::move(sentence),
             std::move(buttonText), "X");
}

Windows::Window& Windows::CreateYesNo(Action action, std::string sentence, std::string buttonText,
                                      std::string cancelButtonText) {
  return Add(Kind::question, Width::small, IgnoringText(std::move(action)), std::move(sentence),
             std::move(buttonText), std::move(cancelButtonText));
}

Windows::Window& Windows::CreateInputField(TextAction action, std::string sentence, std::string buttonText,
                                           std::string present) {
  Window& window =
      Add(Kind::input, Width::small, std::move(action), std::move(sentence), std::move(buttonText), "X");
  window.present = std::move(present);
  return window;
}

Windows::Window& Windows::ShowFitting(std::string text, Action next) {
  return Add(Kind::message, Width::small, IgnoringText(std::move(next)), std::move(text));
}

Windows::Window& Windows::ShowScrollable(std::string text, Action next) {
  return Add(Kind::message, Width::large, IgnoringText(std::move(next)), std::move(text));
}

Windows::Window& Windows::ShowFixedWidth(std::string text, Action next) {
  return Add(Kind::story, Width::medium, IgnoringText(std::move(next)), std::move(text));
}

int Windows::ShowProcessing(std::string text) {
  Window& window = Add(Kind::processing, Width::small, {}, std::move(text));
  // Confirm ignores this kind, and from here on Cancel does too, which leaves Finish to remove the
  // window.
  window.DisableClose();
  return window.id;
}

int Windows::ShowForm(std::shared_ptr<Form> form) {
  // canClose stays true, so Cancel can close a form. Confirm ignores it, since submissions go
  // through the Form itself.
  Window& window = Add(Kind::question, Width::medium, {}, {});
  window.form = std::move(form);
  return window.id;
}

void Windows::Finish(int id) { Close(id); }

void Windows::Confirm(int id, const std::string& typed) {
  const Window* window = Find(id);
  if (!window || window->kind == Kind::processing || window->form) return;
  // A copy, because Close destroys the window that `window` points to.
  const TextAction action = window->confirmAction;
  Close(id);  // first, since the action may open others, or fail
  if (action) action(typed);
}

void Windows::Cancel(int id) {
  const Window* window = Find(id);
  if (!window || !window->canClose) return;
  // Copied before Close destroys the window. An action that throws keeps the later ones from
  // running.
  const std::list<Action> actions = window->OnCancelled;
  Close(id);
  for (const Action& action : actions) action();
}

Windows::Window* Windows::Find(int id) {
  const auto found =
      std::find_if(_open.begin(), _open.end(), [=](const Window& window) { return window.id == id; });
  return found == _open.end() ? nullptr : &*found;
}

void Windows::Close(int id) {
  _open.remove_if([=](const Window& window) { return window.id == id; });
}
