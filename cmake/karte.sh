#!/bin/sh
# karte.sh DECK COLUMN ROW PICTURE: one card of the deck, which has 5 rows of 13, as a picture of 405 by 540 pixels. The
# deck's cards are narrower than those of the table: the face keeps its shape and gets a wider card around it.
set -e
gesicht="$4.gesicht.png"
rsvg-convert --width=$((13 * 360)) --height=$((5 * 540)) --left=$((-360 * $2)) --top=$((-540 * $3)) \
             --page-width=360 --page-height=540 "$1" -o "$gesicht"
rsvg-convert -o "$4" <<SVG
<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="405" height="540">
<clipPath id="innen"><rect x="6" y="6" width="348" height="528" rx="29"/></clipPath>
<rect x="2" y="2" width="401" height="536" rx="30" fill="#fff" stroke="#2b2b2b" stroke-width="4"/>
<g transform="translate(22 0)"><g clip-path="url(#innen)">
<image xlink:href="data:image/png;base64,$(base64 -w0 "$gesicht")" width="360" height="540"/></g></g>
</svg>
SVG
rm "$gesicht"
