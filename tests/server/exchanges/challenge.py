"""The weekly challenge: a form with "data", a JSON text, and "auth", its signature. The reply is JSON: after a ride with
"friendsPoints" and "gamePoints" in place of the two lists of the week."""
import json

from protocol import Reply, document, exchange

DEFAULT = {"status": True, "id": 77, "points": 520, "name": "Mira", "picture": "",
           "Players": [{"name": "Sela", "rank": 1, "picture": "", "points": 4200}],
           "LastWeeksWinner": [{"name": "Toma", "rank": 1, "picture": "", "StartDate": "1 Dec", "EndDate": "7 Dec", "points": 9000}],
           "friendsPoints": [], "gamePoints": []}


@exchange("POST", "/challenge/")
def challenge(request):
    json.loads(request.form()["data"])
    return document("challenge", DEFAULT) if request.form()["auth"] else Reply(status=401)
