"""Lets the test rider ride ten minutes on each of a hundred roads, and lists where he crashed, the worst layout first.

No layout may take more than a twentieth of all crashes: there the road is unfair, and not he too slow."""
import os
import re
import subprocess
import sys
from collections import Counter
from concurrent.futures import ThreadPoolExecutor

program, roads = sys.argv[1], range(1, 101)


def ride(seed):
    words = f"--headless --fast --saved new --offline --at run --rider --seed {seed} --for 600".split()
    return subprocess.run([program, *words], capture_output=True, text=True, check=True)


with ThreadPoolExecutor(os.cpu_count()) as pool:
    lines = [line for done in pool.map(ride, roads) for line in (done.stdout + done.stderr).splitlines()
             if "crash: " in line]
crashes = Counter(re.search(r"crash: (.*?) \|", line)[1] for line in lines)
print("\n".join(lines))
print("\n".join(f"{count:4} {layout}" for layout, count in crashes.most_common()))
total = crashes.total()
print(f"{total} crashes in {len(roads)} rides of ten minutes")
sys.exit(total < 100 or crashes.most_common(1)[0][1] > total / 20)
