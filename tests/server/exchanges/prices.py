"""What things cost, in the newer and the older form. Whoever serves one needs not serve the other.

POST /prices/getItemData2.0 {"gameId", "serverItemVersion", "deviceId"}: the version that the game has, -1 for none.
The reply is AES(zlib(JSON)), as bytes. With "shouldMergeWithLocalData" it holds only what has changed.

POST /oldprices/getVersion and /oldprices/getItemData {"Action": "GetVersion" or "GetAllItems", "GameId",
"UniqueIdentifier", "GameVersion"}: the list is asked for when the version is another one. Base64(AES(JSON)).
"""
from protocol import document, exchange, pack

PRICES = {"serverItemVersion": 2, "items": {"CHEST_OF_COINS": {"0": {"currencies": "{\"Gems\": 60, \"Coins\": 30000}"}}}}
ITEMS = {"Items": [{"ItemName": "CHEST_OF_COINS", "Currency": {"Currency1": "Gems"}, "Price": {"Price1": 50}}]}


@exchange("POST", "/prices/getItemData2.0")
def prices(request):
    return pack(document("prices", PRICES), request, compressed=True, as_text=False)


@exchange("POST", "/oldprices/getVersion")
def version(request):
    return pack(document("oldversion", {"Version": "1.2"}), request)


@exchange("POST", "/oldprices/getItemData")
def items(request):
    return pack(document("olditems", ITEMS), request)
