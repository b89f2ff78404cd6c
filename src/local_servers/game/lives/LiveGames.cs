/*
 * Describes a live's games to the client and pays for their rounds. Prepare and Settings both list
 * the hosts from GamesOf first and then the live's duel, so a game added to one list must be added
 * to the other under the same setting id. Find leads a request back to its host by that id. Earn
 * keeps the best paid result of each round in a Paid record and passes only the gain on to
 * LiveRewards; a duel's result comes through it too, as round 1.
 */
using Brevant.Net;
using LocalServers.Performers;

namespace LocalServers.Game;

/// <summary>The games of a live as the client prepares for them, and the points that they bring.</summary>
static class LiveGames
{
    /// <summary>
    /// A visit's rounds are built by Rooms for this call, while other hosts bring their own
    /// RoundSettings. A duel has no rounds to send, so its lists stay empty.
    /// </summary>
    public static LiveGamePrepare[] Prepare(Call call, LiveForUser live) =>
        [
            .. call
                .Server.Lives.GamesOf(live.Id)
                .Select(game => new LiveGamePrepare
                {
                    LiveGameType = game.Type,
                    LiveGameSettingId = game.SettingId,
                    LiveShopCategoryList = [],
                    Base64RoundSettings =
                    [
                        .. (game is VisitHost visit ? Rooms(call, visit) : game.RoundSettings).Select(Pack),
                    ],
                    Base64ExtraRoundSettings = [.. game.ExtraRoundSettings.Select(Pack)],
                    Base64ExtraSetting = game.ExtraSetting is { } extra ? Pack(extra) : "",
                }),
            .. DuelOf(call, live)
                .Select(duel => new LiveGamePrepare
                {
                    LiveGameType = duel.Type,
                    LiveGameSettingId = Duel.SettingId,
                    LiveShopCategoryList = [],
                    Base64RoundSettings = [],
                    Base64ExtraRoundSettings = [],
                    Base64ExtraSetting = "",
                }),
        ];

    /// <summary>
    /// Owners yields indexes into the neighbours, so each must be below the length passed to it.
    /// Rounds are numbered from 1 in that order.
    /// </summary>
    static IEnumerable<object> Rooms(Call call, VisitHost visit)
    {
        var neighbours = call.Master.Neighbours;
        return visit
            .Owners(neighbours.Length)
            .Select(owner => Homes.Visit(call, neighbours[owner]))
            .Select(
                (room, i) =>
                    new LiveGameVisitRoundSetting
                    {
                        RoundSettingId = i + 1,
                        MyRoomVisitDataSet = new MyRoomVisitDataSet
                        {
                            UserId = room.UserId,
                            MyRoomName = room.RoomName,
                            UnlockStatusMap = room.UnlockStatusMap,
                            ObjectList = room.ObjectList,
                            DecorationSet = room.DecorationSet,
                        },
                    }
            );
    }

    public static LiveGameSettingForUser[] Settings(Call call, LiveForUser live) =>
        [
            .. call
                .Server.Lives.GamesOf(live.Id)
                .Select(game => (Id: game.SettingId, game.Type))
                .Concat(DuelOf(call, live).Select(duel => (Id: Duel.SettingId, duel.Type)))
                .Select(game => new LiveGameSettingForUser
                {
                    Id = game.Id,
                    Type = game.Type,
                    LiveShopCategoryList = [],
                }),
        ];

    /// <summary>The live's duel, if it has one.</summary>
    static IEnumerable<Duel> DuelOf(Call call, LiveForUser live) =>
        call.Server.Lives.PlaybillOf(live.Id).Duel is { } duel ? [duel] : [];

    /// <summary>
    /// Searches GamesOf alone, so the setting id of a duel is not looked up here. An id that no
    /// host has ends in a Refusal.
    /// </summary>
    public static GameHost Find(Call call, LiveGameRequestBase request) =>
        Array.Find(call.Server.Lives.GamesOf(request.LiveId), game => game.SettingId == request.LiveGameSettingId)
        ?? throw new Refusal(ErrorType.Notification, "このゲームは、もうおわりました。");

    /// <summary>A round pays its best result once, however often it is played. Returns the user's points in the live.</summary>
    public static int Earn(Call call, LiveGameRequestBase request, int round, int points, ResponseBase answer)
    {
        var live = LiveRules.Find(call, request.LiveId);
        var key = $"{request.LiveId}/{request.LiveGameSettingId}/{round}";
        var paid = call.Find<Paid>(key)?.Points ?? 0;
        // An equal or lower result changes nothing, and neither does a first result of 0: no
        // record, no medal count.
        if (points <= paid)
            return Fans.PointsInLive(call, live.Id);
        call.Save(new Paid { Points = points }, key);
        // Counts whenever a round's best rises, not just the first time.
        Medals.Count(call, live, Medals.Deed.Game, 1, answer);
        // Only the difference is paid: a duel lost for 100 and later won for 300 brings 200 more.
        return LiveRewards.Earn(call, live, points - paid, answer);
    }

    static string Pack(object record) => Convert.ToBase64String(Wire.Pack(record));

    /// <summary>What a round has brought a user so far.</summary>
    [Serializable]
    class Paid
    {
        /// <summary>
        /// The best result paid so far, not a sum of all tries.
        /// </summary>
        public int Points;
    }
}
