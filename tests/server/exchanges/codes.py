"""Codes that are good for a reward.

POST /vgamesapi/redeemReward {"uniqueId", "gameId", "redeemId", "requestType": "reedemReward"} asks about a code. The
reply has the status "ok" and "developerData", or "error", "code" (E001, E002, E003) and "message". Without
"requestType" the game tells that the code arrived; the reply has the status "ok". Base64(AES(JSON)).

POST /codes/qr and /codes/qrConfirmation {"data", "type": "qr"}: the same for QR codes. "data" is Base64(AES(JSON)), of
the confirmation in quotes of its own, and the key is the deployment's second one.
"""
import json

from protocol import document, exchange, pack


@exchange("POST", "/vgamesapi/redeemReward")
def redeem(request):
    asks = "requestType" in json.loads(request.body)
    reply = document("redeem", {"status": "OK", "developerData": "gold"}) if asks else document("arrival", {"status": "ok"})
    return pack(reply, request)


@exchange("POST", "/codes/qr")
def qr_code(request):
    return pack(document("qr", {"status": "ok", "developerData": "gold"}), request, cipher="qrEncryption")


@exchange("POST", "/codes/qrConfirmation")
def qr_confirmation(request):
    return pack(b'{"status": "ok"}', request, cipher="qrEncryption")
