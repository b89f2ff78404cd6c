/*
 * Answers the requests about letters and the films of the news. Letters finds, writes and draws
 * the letters; a handler that changes one here writes it back with call.Save under its
 * UserGiftMessageId. Playing and receiving are separate requests: the first marks a letter as read
 * and shows its presents, the second hands them over. Server.Lives supplies the recording and the
 * tick at which its presents come, and PresentsOf turns the items into what the client displays.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Letters of the performers, and the films of the news: both are short recordings.</summary>
static class LetterRules
{
    public static void AddTo(Rules rules)
    {
        // One set per PellomaId, in rising order of that id. Grouping only what Letters.All
        // returns means that a performer without letters gets no set at all, not an empty one.
        rules.Add<GiftMessageListRequest, GiftMessageListResponse>(
            (call, _, answer) =>
                answer.GiftMessageSetList = [
                    .. Letters.All(call).GroupBy(letter => letter.PellomaId).OrderBy(set => set.Key).Select(Set),
                ]
        );
        rules.Add<GiftMessageUpdateRequest, GiftMessageUpdateResponse>(
            (call, _, answer) =>
            {
                // He may have been away from the window overnight.
                Letters.WriteToday(call);
                // Asked only after WriteToday, so that a letter written by this very request can
                // be the answer. News is the fallback when JustArrived gives null.
                answer.UserGiftMessage = Letters.JustArrived(call) ?? Letters.News(call)!;
            }
        );
        rules.Add<PushNotificationRegisterRequest, PushNotificationRegisterResponse>(
            (call, request, _) => call.Server.Push.SignIn(request.DeviceToken ?? "", call.UserId)
        );
        rules.Add<GiftMessagePlayRequest, GiftMessagePlayResponse>(Play);
        // Skipping goes through Letters.See alone and leaves IsRead as it was, unlike Play.
        rules.Add<GiftMessageSkipRequest, GiftMessageSkipResponse>(
            (call, request, _) => Letters.See(call, Letters.Find(call, request.UserGiftMessageId))
        );
        rules.Add<GiftMessageReceivePresentRequest, GiftMessageReceivePresentResponse>(
            (call, request, answer) =>
            {
                var letter = answer.UserGiftMessage = Letters.Find(call, request.UserGiftMessageId);
                // The status makes receiving repeatable: a second request gets the same letter
                // back, but returns before call.Hand and brings nothing more.
                if (letter.PresentStatus == UserGiftMessagePresentStatus.Received)
                    return;
                letter.PresentStatus = UserGiftMessagePresentStatus.Received;
                call.Save(letter, letter.UserGiftMessageId);
                foreach (var item in letter.PresentItems)
                    call.Hand(item, letter.Title);
            }
        );
        rules.Add<GiftMessageRerunLotteryPresentRequest, GiftMessageRerunLotteryPresentResponse>(
            (call, request, answer) =>
            {
                // The draw comes first, because the recording, the presents and the ticks below
                // are all taken from the letter it returns.
                var letter = answer.UserGiftMessage = Letters.DrawAgain(call, request.UserGiftMessageId);
                answer.CdnResource = call.Server.Lives.Letter(
                    letter.UserGiftMessageId,
                    call.Server.Address,
                    letter.PellomaId
                );
                answer.GiftMessageAssetNameInfo = new GiftMessageAssetNameInfo { PellomaId = letter.PellomaId };
                answer.Presents = PresentsOf(call, letter);
                // What she says before the box opens is about the first present.
                answer.StartTick = answer.SkipTick = call.Server.Lives.PresentOf(
                    letter.UserGiftMessageId,
                    letter.PellomaId
                );
            }
        );
        rules.Add<NewsPlayMessageRequest, NewsPlayMessageResponse>(
            (call, request, answer) =>
            {
                var film = Array.Find(call.Master.News, news => news.Id == request.Id)?.VideoPath;
                // An unknown id and a news entry without a film both end here, since the lookup
                // gives null for the first.
                if (string.IsNullOrEmpty(film))
                    throw new Refusal(ErrorType.Notification, "この映像は、もうありません。");
                answer.CdnResource = call.Server.Lives.Letter(film, call.Server.Address);
                // A film belongs to no performer, so the info goes out without a PellomaId.
                answer.GiftMessageAssetNameInfo = new GiftMessageAssetNameInfo();
            }
        );
    }

    static void Play(Call call, GiftMessagePlayRequest request, GiftMessagePlayResponse answer)
    {
        var letter = answer.UserGiftMessage = Letters.Find(call, request.UserGiftMessageId);
        letter.IsRead = true;
        call.Save(letter, letter.UserGiftMessageId);
        // A letter counts as read however it was opened, but only the preview also passes it to
        // Letters.See.
        if (request.FromPreview)
            Letters.See(call, letter);
        answer.CdnResource = call.Server.Lives.Letter(letter.UserGiftMessageId, call.Server.Address, letter.PellomaId);
        answer.GiftMessageAssetNameInfo = new GiftMessageAssetNameInfo { PellomaId = letter.PellomaId };
        answer.Presents = PresentsOf(call, letter);
        answer.SkipTick = call.Server.Lives.PresentOf(letter.UserGiftMessageId, letter.PellomaId);
    }

    /// <summary>
    /// Keeps the order and number of PresentItems. Only ornaments are looked up in the table; for
    /// other items the ornament stays null, which picks the label, the type and the rarity
    /// together. A gift item becomes 家具 with rarity 3, an accessory かざり with the rarity from its
    /// table row.
    /// </summary>
    static GiftMessagePresent[] PresentsOf(Call call, UserGiftMessage letter) =>
        Array.ConvertAll(letter.PresentItems, item =>
        {
            var ornament =
                item.Type == CommonItemType.OrnamentItem
                    ? call.Master.Tables.OrnamentItemList.GetOrnament(item.Id)
                    : null;
            var (label, type) = ornament switch
            {
                null => ("家具", GiftMessagePresentItemType.GiftItem),
                { OrnamentType: OrnamentType.Accessory } => ("かざり", GiftMessagePresentItemType.Accessory),
                _ => ("衣装", GiftMessagePresentItemType.Costume),
            };
            return new GiftMessagePresent
            {
                Name = item.Name,
                Label = label,
                ItemType = type,
                CommonItem = item,
                Rarity = ornament?.Rarity ?? 3,
            };
        });

    static GiftMessageSet Set(IGrouping<int, UserGiftMessage> letters)
    {
        // A letter of neither category still appears in UserGiftMessages, but in no category list
        // and no count.
        UserGiftMessage[] Of(GiftMessageCategory category) => [.. letters.Where(letter => letter.Category == category)];
        var set = new GiftMessageSet
        {
            PellomaId = letters.Key,
            Title = "",
            UserGiftMessages = [.. letters],
            PrivateUserGiftMessages = Of(GiftMessageCategory.Private),
            PublicUserGiftMessages = Of(GiftMessageCategory.Public),
        };
        set.PrivateMessageCount = set.PrivateUserGiftMessages.Length;
        set.PublicMessageCount = set.PublicUserGiftMessages.Length;
        // Unread goes by HasNews, not by IsRead: three private letters of which one has news give
        // a count of 3 and an unread count of 1.
        set.PrivateUnreadCount = set.PrivateUserGiftMessages.Count(letter => letter.HasNews);
        set.PublicUnreadCount = set.PublicUserGiftMessages.Count(letter => letter.HasNews);
        return set;
    }
}
