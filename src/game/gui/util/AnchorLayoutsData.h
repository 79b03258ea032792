/*
 * Builds anchors for the usual places, setting just the two values that each place needs and
 * leaving the others at their defaults. The vertical offset comes first and the horizontal one
 * second, so a single argument changes the vertical value.
 */
#pragma once

#include "platform/controls/Layout.h"

/// The usual places in an anchor layout by name.
/// The game has no use for these so far; it uses controls::Anchors by name: {.left = 8, .top = 0}.
namespace AnchorLayoutsData {

using controls::Anchors;

inline Anchors centerFull(double offsetVert = 0, double offsetHrz = 0) {
    return {.horizontalCenter = offsetHrz, .verticalCenter = offsetVert};
}
// topLeft(8) sets top to 8 and leaves left at 0.
inline Anchors topLeft(double offsetVert = 0, double offsetHrz = 0) {
    return {.left = offsetHrz, .top = offsetVert};
}
inline Anchors middleLeft(double offsetVert = 0, double offsetHrz = 0) {
    return {.left = offsetHrz, .verticalCenter = offsetVert};
}
inline Anchors bottomLeft(double offsetVert = 0, double offsetHrz = 0) {
    return {.left = offsetHrz, .bottom = offsetVert};
}
inline Anchors topCenter(double offsetVert = 0, double offsetHrz = 0) {
    return {.top = offsetVert, .horizontalCenter = offsetHrz};
}
inline Anchors bottomCenter(double offsetVert = 0, double offsetHrz = 0) {
    return {.bottom = offsetVert, .horizontalCenter = offsetHrz};
}
inline Anchors topRight(double offsetVert = 0, double offsetHrz = 0) {
    return {.right = offsetHrz, .top = offsetVert};
}
inline Anchors middleRight(double offsetVert = 0, double offsetHrz = 0) {
    return {.right = offsetHrz, .verticalCenter = offsetVert};
}
// The offsets belong to the edges named, not to x and y: bottomRight(10, 20) sets bottom to 10 and
// right to 20.
inline Anchors bottomRight(double offsetVert = 0, double offsetHrz = 0) {
    return {.right = offsetHrz, .bottom = offsetVert};
}

}
