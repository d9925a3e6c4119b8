"""The weekly challenge and the friends: a form with "data", a JSON text, and "auth", its signature. The reply is JSON."""
import json

from protocol import Reply, document, exchange

DEFAULT = {"status": True, "id": 77, "points": 520, "friendsPoints": [], "gamePoints": []}


@exchange("POST", "/challenge/")
def challenge(request):
    json.loads(request.form()["data"])
    return document("challenge", DEFAULT) if request.form()["auth"] else Reply(status=401)
