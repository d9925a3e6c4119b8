"""Kills the game at each step of a first start. The next start must go on where the player was, and ask nothing twice."""
import fcntl
import signal
import subprocess
import sys
import tempfile
import time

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


def start(folder, touches, end, call=signal.SIGKILL):
    """Plays until the end is called for. Tells which of the pages were there after three seconds, and how it ended."""
    looks = "; ".join(f"3 tap {page}" for page in ("Year", "Terms", "MainMenu"))
    screen = ["--shot", folder + "/late.png@99"]   # never taken, but the game draws
    words = ["--headless", "--fast", "--offline", "--saved", folder, *screen, "--touch"]
    game = subprocess.Popen([program, *words, f"{looks}; {touches}; {end} tap End"], stderr=subprocess.PIPE, text=True)
    missing = set()
    for line in game.stderr:
        missing.add(line.partition(MISSING)[2].strip())
        if "End" in missing:
            break
    game.send_signal(call)
    return {"Year", "Terms", "MainMenu"} - missing, game.wait()


signal.signal(signal.SIGHUP, signal.SIG_DFL)   # nohup ignores it, and the game would, too
faults = 0
with tempfile.TemporaryDirectory() as folder:
    start(folder, "", 0.5)   # behind the maker's name
    for expected, touches in STEPS:
        seen, _ = start(folder, touches, 4.1)
        if seen != expected:
            print(f"before \"{touches}\" the start shows {seen}, not {expected}")
            faults += 1
    for call in (signal.SIGTERM, signal.SIGHUP):   # the latter when its terminal is closed
        if start(folder, "", 4.1, call)[1] < 0:
            print(f"after {call.name} it saves nothing")
            faults += 1
    with open(folder + "/lock", "w") as last:   # a game that is still ending
        fcntl.lockf(last, fcntl.LOCK_EX)
        signal.signal(signal.SIGUSR1, signal.SIG_IGN)   # the next one calls it
        game = subprocess.Popen([program, "--headless", "--fast", "--saved", folder, "--for", "1"])
        time.sleep(0.2)
    if game.wait() != 0:
        print("who closes the game and starts it again at once has none")
        faults += 1
sys.exit(faults > 0)
