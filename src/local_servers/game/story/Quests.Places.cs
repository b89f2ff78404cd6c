using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

// Where quests lead: the signs that offer them, the boxes and giants that wait there.
static partial class Quests
{
    const int CoinsInChest = 100;

    static QuestPlace? PlaceOf(Call call, QuestRule rule) => call.Find<QuestPlace>(rule.Quest.QuestId.ToString());

    public static QuestLocation Location(Call call, QuestRule rule)
    {
        var quest = For(call, rule);
        return new QuestLocation
        {
            QuestLocationId = quest.QuestId,
            QuestId = quest.QuestId,
            Category = quest.Category,
            Quest = quest,
            LocationSourceType = LocationSourceType.Quest,
            IconType =
                rule.Deed == Deed.DefeatBoss || rule.GiantGift is not null
                    ? MiniMapIconType.Boss
                    : MiniMapIconType.QuestTreasure,
            Latitude = quest.Latitude,
            Longitude = quest.Longitude,
        };
    }

    /// <summary>Leads all that the player can do to places near him: what was open before it had one, giants who stand beyond their border, where nobody could fight them, and, once he has travelled far, what has stayed behind.</summary>
    /// <param name="isOnWay">The quest to which he is on his way stays where it is.</param>
    public static void GivePlaces(Call call, bool isOnWay = true)
    {
        var here = WalkedPlace.Of(call);
        var goal = isOnWay ? Chosen(call) : 0;
        foreach (var rule in Known(call).Where(rule => IsHere(call, rule)).ToArray())
        {
            var (own, place) = (Own(call, rule), PlaceOf(call, rule));
            // What isn't open yet has a sign.
            var kind = own is null ? PlaceKind.Street : rule.Place;
            if (own is { Status: not QuestStatus.NotClear } || kind is null && rule.GiantGift is null)
                continue;
            if (place is not { Latitude: > 0 } || kind is null && !IsAtHome(call, rule, place.At))
                Find(call, rule, kind);
            else if (
                rule.Quest.QuestId != goal
                && !FarWay.IsWalk(here, place.At)
                && !FarWay.IsWalk(here, place.SoughtFrom)
            )
                Lead(call, rule, place, kind, own?.ProgressAmount ?? 0);
        }
    }

    /// <summary>The quest that the player has made his destination; 0 when he goes elsewhere.</summary>
    public static int Chosen(Call call) => call.Find<MapRules.ChosenDestination>()?.QuestId ?? 0;

    /// <summary>The signs near the user that offer quests, or that these lead to.</summary>
    public static Signboard[] Signs(Call call) =>
        [
            .. from rule in Known(call)
            where Own(call, rule) is null
            let place = PlaceOf(call, rule)
            select Sign(rule, new LatLng(place.Latitude, place.Longitude)),
            .. Story.Progress(call) is { Cleared: false, DestinationSignboard: { } first }
                ? [first]
                : Array.Empty<Signboard>(),
            .. Witnesses.Signs(call),
        ];

    public static Signboard FirstSign(Call call, LatLng place) => Sign(First(call), place);

    static Signboard Sign(QuestRule rule, LatLng place) =>
        new()
        {
            SignboardId = rule.Quest.QuestId,
            QuestId = rule.Quest.QuestId,
            Category = rule.Quest.Category,
            DifficultyLevel = rule.Quest.DifficultyLevel,
            Latitude = place.Lat,
            Longitude = place.Lng,
        };

    /// <summary>Where open quests lead there is something to find.</summary>
    public static Treasure[] Chests(Call call) =>
        [
            .. from rule in Open(call)
            where rule.Deed == Deed.Reach && IsNow(call, rule) && !Witnesses.Has(call, rule)
            let place = PlaceOf(call, rule)
            select new Treasure
            {
                Name = rule.Quest.Title,
                TreasureId = rule.Quest.QuestId,
                TreasureAppearanceType = TreasureAppearanceType.Quest,
                UniqueId = $"quest-{rule.Quest.QuestId}-{Own(call, rule)!.ProgressAmount}",
                QuestId = rule.Quest.QuestId,
                AppearStartAt = rule.Quest.AppearStartAt,
                AppearEndAt = rule.Quest.AppearEndAt,
                Latitude = place.Latitude,
                Longitude = place.Longitude,
            },
        ];

    public static CommonItem CoinsOfChest(Call call)
    {
        var coins = CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, CoinsInChest);
        coins.Amount = call.Give(coins);
        return coins;
    }

    static bool IsAtHome(Call call, QuestRule rule, LatLng place) =>
        rule.Only.Contains(PrefectureCalled(call, WalkedPlace.NamesAt(place).Prefecture));

    static void Find(Call call, QuestRule rule, PlaceKind? wished, int seed = 0) =>
        Lead(
            call,
            rule,
            new QuestPlace
            {
                OpenedAt = call.Now,
                IsNew = true,
                Visited = PlaceOf(call, rule)?.Visited ?? [],
            },
            wished,
            seed
        );

    /// <summary>Looks for the place near the player.</summary>
    static void Lead(Call call, QuestRule rule, QuestPlace record, PlaceKind? wished, int seed)
    {
        var here = WalkedPlace.Of(call);
        var place =
            wished is { } kind ? PlaceFinder.Find(call, here, kind, rule.Quest.QuestId + seed)
            : rule.GiantGift is not null ? Giants.GroundNear(here, place => IsAtHome(call, rule, place))
            : default;
        if (wished is not null && rule.Deed == Deed.DefeatBoss)
            place = PlaceFinder.Beside(place);
        (record.Latitude, record.Longitude) = (place.Lat, place.Lng);
        (record.FromLatitude, record.FromLongitude) = (here.Lat, here.Lng);
        call.Save(record, rule.Quest.QuestId.ToString());
        call.News.UpdatePoi |= place.Lat > 0;
    }

    /// <summary>What only the server knows of a user's quest.</summary>
    [Serializable]
    class QuestPlace
    {
        public double Latitude,
            Longitude;

        /// <summary>Where the player was when the place was found. On an island it may be farther away than he can walk.</summary>
        public double FromLatitude,
            FromLongitude;
        public DateTime OpenedAt;
        public bool IsNew;

        /// <summary>The towns or post boxes that it has counted.</summary>
        public List<string> Visited = [];

        public LatLng At => new(Latitude, Longitude);
        public LatLng SoughtFrom => new(FromLatitude, FromLongitude);
    }
}
