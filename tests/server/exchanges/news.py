"""News with pictures, also of the maker's other games.

POST {"gameId", "deviceId", "language", "newsFeedsOnDevice": {id: version}, "newsfeedIds": null}. The reply holds what is
new or has changed, and the ids of what is to go. Base64(AES(zlib(JSON))).
"""
from protocol import document, exchange, pack

NEWS = {
    "newsFeeds": [{"feedId": 7, "position": 1, "feedVersion": "1", "feedName": "MR_Pigeons", "urlThumbnail": "",
                   "urlBanner": "", "urlPreview": "", "callOfAction": "{}", "language": "English"}],
    "deletedNewsFeed": [3],
}


@exchange("POST", "/news")
def news(request):
    return pack(document("news", NEWS), request, compressed=True)
