"""Who never steers is caught within 250 m, on nine roads of ten."""
import json
import os
import subprocess
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

program, roads = sys.argv[1], range(1, 51)


def way(seed):
    with tempfile.TemporaryDirectory() as folder:
        saved = Path(folder, "settings.json")
        saved.write_text('{"FirstTimeLaunch": 1, "tutorial": 0}')
        words = f"--headless --fast --saved {folder} --offline --at run --seed {seed} --for 90".split()
        subprocess.run([program, *words], capture_output=True, check=True)
        return json.loads(saved.read_text()).get("OnlyDistance_covered", 10_000)


with ThreadPoolExecutor(os.cpu_count()) as pool:
    ways = sorted(pool.map(way, roads))
print(*ways, "metres")
sys.exit(ways[len(ways) * 9 // 10] > 250)
