#pragma once

#include "platform/lattice/DrawList.h"

namespace lattice {

/// Pixels of a picture that is worth a closer look.
constexpr int LARGE = 100 * 100;

/// An upright picture of one tone. Such ones can be cut between the pixels.
bool isPlain(const VertexQuad& quad);
/// Of such a picture, in pixels.
float areaOf(const VertexQuad& quad);
/// The pixels that a quad may draw.
Box pixelsOf(const VertexQuad& quad);
/// As much of a plain quad as lies in the box, with its part of the texture.
VertexQuad trimmed(VertexQuad quad, const Box& box);
/// Leaves of plain quads what lies beside the box.
void cutOut(std::vector<VertexQuad>& quads, const Box& box);

/// Takes over what is seen of a list: nothing that lies below pictures without holes. Instead of a black veil
/// over the stage, what lies below it is drawn darker. Gives false when the list stays as it is.
bool takeSeen(const DrawList& all, const Box& stage, DrawList& seen);

}
