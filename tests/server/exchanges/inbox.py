"""Rewards that wait for the player.

POST {"unique_id", "game_id", "version", "lan", "rewardVersion"}: the version of the last reply, "0.0" for none.
Times are milliseconds since 1970. "sortBy" is "create_ts", "expire_ts", "priority" or nothing. Base64(AES(JSON)).
"""
from protocol import document, exchange, pack

INBOX = {
    "status": "ok",
    "rewardVersion": "1",
    "sortBy": "priority",
    "rewardResponseList": [{"rwd_id": 12, "rwd_name": "A gift[br]for you", "rwd_data": "500 coins", "priority": 1,
                            "create_ts": 1, "expire_ts": 4102444800000}],
}


@exchange("POST", "/inbox")
def inbox(request):
    return pack(document("inbox", INBOX), request)
