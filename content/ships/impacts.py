"""Where shots meet a ship. In battle all ships fly in two places: the player's lower left, the rival's upper right."""

import json

from builder import makes

SHIELD = {"scaleX": 1.4, "scaleY": 0.9, "rotation": -28}  # a bubble stretched along the line of flight


@makes("<id>_starship_impact.json")
def impacts(item):
    user = {"low": {"x": 262, "y": 284}, "hight": {"x": 226, "y": 303}}
    rival = {"low": {"x": 418, "y": 226}, "hight": {"x": 454, "y": 207}}
    shield = {"user": {"x": 185, "y": 325, **SHIELD}, "rival": {"x": 495, "y": 185, **SHIELD}}
    return json.dumps({item.id: {"impacts": [user, rival], "shield": shield}}).encode()
