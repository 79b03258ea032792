"""How an effect is told, and how it is written down for the game."""

from dataclasses import dataclass

ENDLESS = 0


@dataclass(frozen=True)
class Effect:
    """Pairs are (middle, variance) where nothing else is said. Angles are degrees, y points upward."""

    shape: str  # its picture: a function of shapes.py
    count: int  # particles of one burst; of an endless effect, those that are seen at once
    seconds: float  # how long the game lets it burst, or ENDLESS
    life: tuple  # seconds
    size: tuple  # from, to
    vary: float = 0  # of the first size
    angle: tuple = (0, 180)
    speed: tuple = (0, 0)
    drag: float = 0  # the share of its speed that a particle has lost at its end
    push: tuple = (0, 0)  # acceleration away from the emitter
    gravity: tuple = (0, 0)
    area: tuple = (0, 0)  # half the size of where particles begin
    circle: tuple = ()  # instead of flying away: radius from, to, degrees a second
    turn: float = 0  # particles lie in any direction and turn by up to this
    colours: tuple = (0xFFFFFF, 0xFFFFFF)  # from, to
    alpha: tuple = (1, 0)  # from, to
    solid: bool = False  # covers what is behind it instead of lighting it up


def describe(effect):
    """The settings of a particle designer's file."""
    life = effect.life[0]
    capacity = effect.count * life / effect.seconds if effect.seconds else effect.count
    push = effect.push[0] - effect.speed[0] * effect.drag / life, effect.push[1]
    settings = {
        "maxParticles": round(capacity),
        "particleLifeSpan": life,
        "particleLifespanVariance": effect.life[1],
        "sourcePositionVariance": dict(zip("xy", effect.area)),
        "gravity": dict(zip("xy", effect.gravity)),
        "startParticleSize": effect.size[0],
        "startParticleSizeVariance": effect.vary,
        "finishParticleSize": effect.size[1],
        "rotationStartVariance": 180 if effect.turn else 0,
        "rotationEndVariance": 180 + effect.turn if effect.turn else 0,
        "startColor": tone(effect.colours[0], effect.alpha[0]),
        "finishColor": tone(effect.colours[1], effect.alpha[1]),
        "blendFuncSource": GL_ONE,
        "blendFuncDestination": GL_ONE_MINUS_SOURCE_ALPHA if effect.solid else GL_ONE,
    }
    settings |= pair("angle", effect.angle)
    if effect.circle:
        radius, end, spin = effect.circle
        settings |= {"emitterType": 1, "maxRadius": radius, "minRadius": end, "rotatePerSecond": spin}
    else:
        settings |= pair("speed", effect.speed) | pair("radialAcceleration", push, "radialAccel")
    return settings


GL_ONE, GL_ONE_MINUS_SOURCE_ALPHA = 1, 771


def pair(name, values, short=None):
    return {name: values[0], f"{short or name}Variance": values[1]}


def tone(colour, alpha):
    channels = [round((colour >> shift & 0xFF) / 255, 3) for shift in (16, 8, 0)]
    return dict(zip(("red", "green", "blue", "alpha"), (*channels, alpha)))


def write(settings):
    lines = ["<particle>"]
    for name, value in settings.items():
        values = value if isinstance(value, dict) else {"value": value}
        lines.append(f"  <{name} " + " ".join(f'{key}="{number:g}"' for key, number in values.items()) + "/>")
    return "\n".join([*lines, "</particle>", ""]).encode()
