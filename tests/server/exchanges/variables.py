"""The game's variables, its table of data files, its news: once at each start.

GET with the query gameId, uniqueId, gameVariableVersion and cohortId (as last stored, else 0), buildVersion,
isNewsFeedRequired ("true", "false"), language ("English"). The reply is Base64(AES(JSON)); a "status" other than
"ok" counts as none. For "files" see files.py.
"""
from protocol import document, exchange, pack

DEFAULT = {
    "status": "ok",
    "gameVariableVersion": 2,
    "cohortId": 1,
    "gameVariables": {"ReviveTimer": 7, "forceUpdateConfig": "{\"IsSDKEnable\": false}"},
    "files": [],
    "enabled": "no",   # the news
    "newsFeeds": [],
}


@exchange("GET", "/variables")
def variables(request):
    return pack(document("variables", DEFAULT), request)
