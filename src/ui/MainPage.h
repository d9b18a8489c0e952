#pragma once

#include <memory>

#include "ui/Rows.h"
#include "ui/Screen.h"

// The page on which a life is lived: what can be done where the hero is, and the places that he can go to.
class MainPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* areas READ Areas CONSTANT)
  Q_PROPERTY(Screen* steps READ Steps CONSTANT)
  Q_PROPERTY(Screen* work READ Work CONSTANT)
  Q_PROPERTY(Screen* errands READ Errands CONSTANT)

 public:
  explicit MainPage(Main& shown);
  ~MainPage() override;

  void Refresh() override;
  void Frame() override;
  Q_INVOKABLE void chooseArea(int area);

 private:
  RowList* Areas();
  Screen* Steps() { return _steps.get(); }
  Screen* Work() { return _work.get(); }
  Screen* Errands() { return _errands.get(); }

  const std::unique_ptr<Screen> _steps, _work, _errands;
  const std::unique_ptr<RowList> _areas;
};
