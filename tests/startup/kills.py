"""Kills the game at each step of a first start. The next start must go on where the player was, and ask nothing twice."""
import subprocess
import sys
import tempfile

program = sys.argv[1]
STEPS = [   # what a start shows, and what the player does before the game is killed
    ({"Year"}, ""),
    ({"Year"}, "3.5 tap Down"),
    ({"Year"}, "3.5 tap Down; 4 tap Go"),
    ({"Terms"}, ""),
    ({"Terms"}, "3.5 tap Agree"),
    ({"Terms"}, "3.5 tap Agree; 4 tap Accept"),
    ({"MainMenu"}, ""),
]
MISSING = "there is nothing to touch named "


def start(folder, touches, end):
    """Plays until the end is called for, and tells which of the pages were there after three seconds."""
    looks = "; ".join(f"3 tap {page}" for page in ("Year", "Terms", "MainMenu"))
    screen = f"--shot {folder}/late.png@99"   # never taken, but the game draws
    words = f"--headless --fast --offline --saved {folder} {screen} --touch".split()
    game = subprocess.Popen([program, *words, f"{looks}; {touches}; {end} tap End"], stderr=subprocess.PIPE, text=True)
    missing = set()
    for line in game.stderr:
        missing.add(line.partition(MISSING)[2].strip())
        if "End" in missing:
            break
    game.kill()
    game.wait()
    return {"Year", "Terms", "MainMenu"} - missing


faults = 0
with tempfile.TemporaryDirectory() as folder:
    start(folder, "", 0.5)   # behind the maker's name
    for expected, touches in STEPS:
        seen = start(folder, touches, 4.1)
        if seen != expected:
            print(f"before \"{touches}\" the start shows {seen}, not {expected}")
            faults += 1
sys.exit(faults > 0)
