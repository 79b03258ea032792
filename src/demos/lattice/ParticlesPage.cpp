/*
 * Shows three particle emitters whose settings are written out here as XML. Each text is parsed
 * into a configuration together with one shared dot texture; the resulting system is then placed,
 * flipped vertically and started. The texts count y upward, and the flip turns that into the
 * page's downward y.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/ParticleSystem.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Shape.h"
#include "platform/runtime/Xml.h"

namespace demos {

using namespace lattice;

namespace {

// Particles leave upward at 320 and are pulled back by 420, so a typical one peaks about 122 above
// the source after 0.76 seconds. It then falls for the rest of its 1.4 seconds.
constexpr const char* FOUNTAIN = R"(<particle>
    <maxParticles value="300"/><particleLifeSpan value="1.4"/><particleLifespanVariance value="0.3"/>
    <angle value="90"/><angleVariance value="14"/><speed value="320"/><speedVariance value="60"/>
    <gravity x="0" y="-420"/><startParticleSize value="26"/><finishParticleSize value="6"/>
    <startColor red="0.4" green="0.85" blue="1" alpha="0.25"/><finishColor red="0.5" green="0.2" blue="1" alpha="0"/>
    <blendFuncDestination value="1"/></particle>)";
// Emitter type 1 moves particles around the centre rather than along a line. In 1.5 seconds at 150
// degrees a second one turns 225 degrees, while its radius shrinks from about 120 to 0 and it
// fades in from alpha 0.
constexpr const char* WHIRL = R"(<particle>
    <maxParticles value="200"/><particleLifeSpan value="1.5"/><emitterType value="1"/><angleVariance value="180"/>
    <maxRadius value="120"/><maxRadiusVariance value="10"/><minRadius value="0"/><rotatePerSecond value="150"/>
    <startParticleSize value="10"/><finishParticleSize value="30"/><startColor red="1" green="0.8" blue="0.2" alpha="0"/>
    <finishColor red="1" green="0.3" blue="0.1" alpha="0.9"/><blendFuncDestination value="1"/></particle>)";
// At speed 12 a particle drifts only 36 in its 3 seconds, so the width of the cloud comes from the
// source variance. The large, faint particles overlap into a haze.
constexpr const char* CLOUD = R"(<particle>
    <maxParticles value="40"/><particleLifeSpan value="3"/><angleVariance value="180"/><speed value="12"/>
    <sourcePositionVariance x="200" y="50"/><startParticleSize value="120"/><startParticleSizeVariance value="40"/>
    <finishParticleSize value="200"/><startColor red="0.5" green="0.2" blue="0.8" alpha="0.3"/>
    <finishColor red="0.1" green="0.2" blue="0.6" alpha="0"/><rotationEnd value="60"/></particle>)";

// Sixteen faint circles share one centre, with radii from 31 down to 2.5. The rim is covered once
// and the middle sixteen times, so the dot fades outwards, and the largest circle still leaves a
// margin of 1 in the 64-wide texture.
TexturePtr softDot() {
    const auto dot = make<Shape>();
    for (int i = 0; i < 16; ++i) {
        dot->setFill(0xFFFFFF, 0.12);
        dot->drawCircle({32, 32}, 31 - i * 1.9);
    }
    const auto texture = make<RenderTexture>(64, 64);
    texture->draw(*dot);
    return texture;
}

}

void showParticles(Sprite& page) {
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    const TexturePtr dot = softDot();
    struct Row {
        const char* title;
        const char* pex;
        double x, y;
    };
    for (const Row& row : {Row{"Fountain", FOUNTAIN, 170, 300}, Row{"Whirl", WHIRL, 470, 170},
                           Row{"Cloud", CLOUD, 320, 520}}) {
        page.addChild(caption(row.title, row.x - 40, row.y + 20, 200));
        const auto emitter = make<ParticleSystem>(ParticleConfig::parse(*runtime::parseXml(row.pex), dot));
        emitter->setPosition(row.x, row.y);
        emitter->setScaleY(-1); // designers draw with y upward
        emitter->start();
        page.addChild(emitter);
    }
}

}
