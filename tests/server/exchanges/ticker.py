"""Short messages between players.

GET /ticker/getMsg with gameId, deviceId and latest (so many at most): a list of {"md5", "data", "timestamp"}. "data" is a
message as it was posted, the time is in seconds since 1970.
POST /ticker/sendMsg {"gameId", "deviceId", "data": [message, ...]}, each a JSON text {"timeStamp", "data"}; a message may
come again. The reply has the status "ok". Both ways Base64(zlib(JSON)).
"""
from protocol import document, exchange, pack


@exchange("GET", "/ticker/getMsg")
def messages(request):
    return pack(document("ticker", []), request, compressed=True, enciphered=False)


@exchange("POST", "/ticker/sendMsg")
def post(request):
    return pack(document("tickerpost", {"status": "ok"}), request, compressed=True, enciphered=False)
