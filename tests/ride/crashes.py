"""Lets the test rider ride ten minutes on each of twenty roads, and lists where he crashed, the worst layout first."""
import os
import re
import subprocess
import sys
from collections import Counter
from concurrent.futures import ThreadPoolExecutor

program = sys.argv[1]


def ride(seed):
    words = f"--headless --fast --saved new --offline --at run --rider --seed {seed} --for 600".split()
    return subprocess.run([program, *words], capture_output=True, text=True, check=True)


with ThreadPoolExecutor(os.cpu_count()) as pool:
    lines = [line for done in pool.map(ride, range(1, 21)) for line in (done.stdout + done.stderr).splitlines()
             if "crash: " in line]
crashes = Counter(re.search(r"crash: (.*?) \|", line)[1] for line in lines)
print("\n".join(lines))
print("\n".join(f"{count:4} {layout}" for layout, count in crashes.most_common()))
sys.exit(not crashes)   # twenty roads without a crash: nobody has ridden
