#pragma once

#include "platform/prism/Node.h"

/// Fades and sprite sheets on objects of the 3D scene.
namespace PrismUtils {

/// Fades every colour layer of the object and all below it, out or in. 0 seconds change it at once.
void fadePivot3d(const prism::NodePtr& pivot3D, bool fadeOut = true, double time = 1,
                 const std::vector<std::string>& exceptionMaterial = {});
void alphaPivot3d(const prism::NodePtr& pivot3D, double alpha);
/// Shows the mesh while its sheet runs through once.
void startSpritesheetAnimation(const prism::NodePtr& mesh, double time, Callback<> onComplete = {});

}
