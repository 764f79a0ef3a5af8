# The pictures of the cards, cut out of a deck with German indices and named as the program asks for them: "Pik As.png".
set(deck_datei /usr/share/aisleriot/cards/atlasnye_skat.svgz)
if(NOT EXISTS ${deck_datei})
  message(FATAL_ERROR "The cards are cut out of ${deck_datei}, which this version of gnome-cards-data lacks.")
endif()
set(deck ${PROJECT_BINARY_DIR}/atlasnye_skat.svg)
set(ordner ${PROJECT_BINARY_DIR}/karten)
file(MAKE_DIRECTORY ${ordner})
set(karte_sh ${PROJECT_SOURCE_DIR}/cmake/karte.sh)

# The deck has yellow diamonds and green spades: they become as red as its hearts and as black as its clubs. The package
# writes the colours in full, since version 3.22.31 in short.
set(faerbe "s/#e3b240/#e04129/g; s/#409157/#2b2b2b/g; s/#eb4/#e43/g; s/#495/#333/g")
add_custom_command(OUTPUT ${deck} COMMAND sh -c "gzip -dc \"$0\" | sed '${faerbe}' > \"$1\"" ${deck_datei} ${deck}
                   DEPENDS ${deck_datei} VERBATIM)

set(farben Treff Karo Herz Pik)  # the deck's rows
set(raenge As 2 3 4 5 6 7 8 9 10 Bube Dame Koenig)
set(bilder "")
set(zeile 0)
foreach(farbe ${farben})
  set(spalte 0)
  foreach(rang ${raenge})
    set(bild "${ordner}/${farbe} ${rang}.png")
    add_custom_command(OUTPUT ${bild} COMMAND sh ${karte_sh} ${deck} ${spalte} ${zeile} ${bild}
                       DEPENDS ${deck} ${karte_sh} VERBATIM)
    list(APPEND bilder ${bild})
    math(EXPR spalte "${spalte} + 1")
  endforeach()
  math(EXPR zeile "${zeile} + 1")
endforeach()

# Card backs, upright and lying on their side, the icon of the windows and the tick are drawings of our own.
foreach(name ruecken rueckenow spade_neu haken)
  set(zeichnung ${PROJECT_SOURCE_DIR}/daten/karten/${name}.svg)
  set(bild ${ordner}/${name}.png)
  add_custom_command(OUTPUT ${bild} COMMAND rsvg-convert ${zeichnung} -o ${bild} DEPENDS ${zeichnung} VERBATIM)
  list(APPEND bilder ${bild})
endforeach()

add_custom_target(kartenbilder ALL DEPENDS ${bilder})
