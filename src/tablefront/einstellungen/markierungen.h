#pragma once

namespace trumpwell {

class Gui;

// Brings the user's lead and signal conventions to the engine.
class Markierungen
{
  public:
    explicit Markierungen(Gui& gui) : gui_(gui) {}

    void update_ai() {}
    void update_markierung() {}
    void greyout_markierungen() {}

  private:
    Gui& gui_;
};

}  // namespace trumpwell
