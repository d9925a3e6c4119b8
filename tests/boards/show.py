#!/usr/bin/python3
"""A score's way to the boards and back, in pictures: Mira and her friends ride against the test server.

tests/boards/show.py FOLDER [FAULT] [OPTION...]      needs ./play built. A fault is one of tests/server/server.py: silent
"""
import json
import shutil
import subprocess
import sys
import tempfile
import urllib.request
from pathlib import Path

HOME = Path(__file__).resolve().parents[2]
GAME = HOME / "build/release/game/pellwin-junior"
SAVED = {"FirstTimeLaunch": 1, "tutorial": 0, "DiwaliRewardClaimed": 1, "EULA_ACCEPTED": 1, "Age_Gate_User_Age": 30.0,
         "CharacterPurchased0": 1, "HighScore": "20", "UnsubmittedHighScore": "20", "FirstFbLogin": 1, "FbClaim": 1,
         "isFirstLaunchForFB": 1, "MISSION_INFO_DISPLAYED": 1}
PHONE = {"account": "1001 Mira", "logged in": "1001 Mira", "friends": "2001 Sela 4200, 2002 Toma 150, 2003 Ruko 30"}


def deploy(folder, server, fault):
    """What the game reads, with the test server in place of none."""
    for part in ("data", "scenes"):
        shutil.copytree(HOME / part, folder / part)
    deployment = folder / "data/deployment.json"
    text = deployment.read_text()
    for name, address in {"leaderboardServer": server + fault, "socialGraph": server + "/people"}.items():
        text = text.replace(f'"{name}": "', f'"{name}": "{address}')
    deployment.write_text(text)


def play(files, saved, name, touches, times, options):
    print(name, flush=True)
    subprocess.run([GAME, "--headless", "--files", files, "--assets", HOME / "assets", "--saved", saved, "--touch", touches,
                    "--shot", f"{out / name}.png@{times}", "--for", str(float(times.split(",")[-1]) + 0.1), *options], cwd=HOME, check=True)


out, fault, options = Path(sys.argv[1]), "", sys.argv[2:]
if options and not options[0].startswith("-"):
    fault = "/" + options.pop(0)
out.mkdir(parents=True, exist_ok=True)
server = subprocess.Popen([sys.executable, HOME / "tests/server/server.py"], cwd=HOME, stdout=subprocess.PIPE, text=True)
address = f"http://127.0.0.1:{server.stdout.readline().strip()}"
with tempfile.TemporaryDirectory() as place:
    files, saved = Path(place, "files"), Path(place, "saved")
    (saved / "phone").mkdir(parents=True)
    (saved / "settings.json").write_text(json.dumps(SAVED))
    (saved / "phone/phone.json").write_text(json.dumps(PHONE))
    deploy(files, address, fault)
    play(files, saved, "before", "3 tap Leaderboard; 6 tap Tabs/World; 8 tap Tabs/Period", "3.3,5,7,9", ["--at", "menu", *options])
    play(files, saved, "ride", "12 tap GiveUp; 15 tap ToBoard; 18 tap Home; 22 tap Leaderboard",
         "2,3,6,8,17,24", ["--at", "run", "--seed", "3", *options])
print(*json.load(urllib.request.urlopen(address + "/log")), sep="\n")
server.terminate()
