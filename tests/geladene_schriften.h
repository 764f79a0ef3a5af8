#pragma once

#include <dlfcn.h>
#include <fontconfig/fontconfig.h>

// How many fonts Tk has loaded: for each it sorts all those of the machine, which it does here.
inline int geladene_schriften = 0;

extern "C" __attribute__((visibility("default"))) FcFontSet* FcFontSort(FcConfig* config, FcPattern* pattern,
                                                                        FcBool trim, FcCharSet** set, FcResult* result)
{
    ++geladene_schriften;
    static const auto sort = reinterpret_cast<decltype(&FcFontSort)>(dlsym(RTLD_NEXT, "FcFontSort"));
    return sort(config, pattern, trim, set, result);
}
