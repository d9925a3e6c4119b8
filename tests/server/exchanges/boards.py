"""The best scores of all players.

POST /vgamesapi/submitScoreQx takes one: Base64(AES(JSON)) of {"id", "gameId", "point", "userDetail": {"name", "pic",
"lan"}}; the points are a text. The better one counts, and nobody reads the reply.

POST /vgamesapi/getLeaderboardQx {"id", "gameId", "count", "lbType": ["global", "weekly"]} wants boards, and
getLeaderboardFriendsQx one of those in "friendList", ids with commas between. The reply has the status "ok" and a
"result" with a list for each board: {"id", "point", "rank", "userDetail"}. For children there is
getLeaderboardQxMinors with "userScore"; they are "Me" to the server, and it keeps nothing of them.

The service suite has boards of its own below /suite/: submitScoreQx takes the same score, getLeaderboard wants one
"lbCategory" (0 global, 1 friends, 2 country) for each number in "lbType" (0 daily, 1 weekly, 2 lifetime). The reply is
{"friends": {"weekly": [...]}}.

GET /people/ID/picture is the social network's picture of somebody.
"""
import colorsys
import json
import struct
import zlib

from protocol import Reply, document, exchange, unpack

RIDERS = {"3001": ("Aruna Star", 91000), "3002": ("Beko", 64000), "3003": ("Chidi the Fast", 41000),
          "2001": ("Sela", 4200), "2002": ("Toma", 150), "2003": ("Ruko", 30)}
scores = {}   # of the players who have sent one


def row(rank, rider):
    name, points = rider[1]
    return {"id": rider[0], "point": points, "rank": rank, "userDetail": {"name": name, "pic": ""}}


def board(riders, count):
    best = sorted(riders.items(), key=lambda rider: -rider[1][1])
    return [row(rank, rider) for rank, rider in enumerate(best[:count], 1)]


def answer(name, boards):
    return document(name, {"status": "ok", "result": boards})


@exchange("POST", "/suite/submitScoreQx")
@exchange("POST", "/vgamesapi/submitScoreQx")
def submit(request):
    score = json.loads(unpack(request.body))
    name, points = score["userDetail"]["name"], int(score["point"])
    scores[score["id"]] = name, max(points, scores.get(score["id"], ("", 0))[1])
    return json.dumps({"status": "ok"}).encode()


@exchange("POST", "/vgamesapi/getLeaderboardQx")
def world(request):
    asked = json.loads(request.body)
    return answer("boards", {name: board(RIDERS | scores, asked["count"]) for name in asked["lbType"]})


@exchange("POST", "/vgamesapi/getLeaderboardQxMinors")
def minors(request):
    asked = json.loads(request.body)
    riders = RIDERS | {"Me": ("Me", asked["userScore"])}
    return answer("boards", {name: board(riders, asked["count"]) for name in asked["lbType"]})


@exchange("POST", "/vgamesapi/getLeaderboardFriendsQx")
def friends(request):
    asked = json.loads(request.body)
    known = asked["friendList"].split(",") + [asked["id"]]
    return answer("friends", {"global": board({who: one for who, one in (RIDERS | scores).items() if who in known}, 1000)})


@exchange("POST", "/suite/getLeaderboard")
def suite(request):
    asked = json.loads(request.body)
    periods = [("daily", "weekly", "lifetime")[one] for one in asked["lbType"]]
    category = ("global", "friends", "country")[asked["lbCategory"]]
    return document("suite", {category: {name: board(RIDERS, asked["count"]) for name in periods}})


@exchange("GET", "/people/")
def picture(request):
    """A face: two eyes and a mouth, in a colour of its own. Two of them have sent none."""
    who = request.path.split("/")[2]
    if who in ("2003", "3002"):
        return Reply(status=404)
    colour = bytes(int(255 * part) for part in colorsys.hsv_to_rgb(int(who) * 0.17 % 1, 0.5, 0.95))
    size = 60
    is_line = lambda x, y: (y in range(20, 26) and abs(x - 30) in range(8, 14)) or (y in range(38, 42) and abs(x - 30) < 12)   # noqa: E731
    rows = b"".join(b"\0" + b"".join(b"\0\0\0" if is_line(x, y) else colour for x in range(size)) for y in range(size))

    def chunk(kind, data):
        return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))
    return (b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", size, size, 8, 2, 0, 0, 0))
            + chunk(b"IDAT", zlib.compress(rows)) + chunk(b"IEND", b""))
