/*
 * Adds a bind tag for the kind of offer to a widget's own tags, so that one class binding serves
 * them all.
 */
#include "tablefront/gestaltung/rechtsklick.h"

namespace trumpwell {

std::string bindetag(Rechtsklick angebot) { return "Rechtsklick" + std::to_string(static_cast<int>(angebot)); }

void bietet(const tk::Widget& widget, Rechtsklick angebot)
{
    std::vector<std::string> tags = tk::call("bindtags", widget);
    tags.push_back(bindetag(angebot));
    tk::call("bindtags", widget, tags);
}

}  // namespace trumpwell
