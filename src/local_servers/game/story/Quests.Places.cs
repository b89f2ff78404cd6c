using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

// Where quests lead: the signs that offer them, the boxes and giants that wait there.
static partial class Quests
{
    const int CoinsInChest = 100;

    /// <summary>Units from where the story goes on. The robot would read a nearer sign in place of meeting whoever waits there.</summary>
    const double BesideStory = 15;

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

    /// <summary>The quest that the player has made his destination; 0 when he goes elsewhere.</summary>
    public static int Chosen(Call call) => call.Find<MapRules.ChosenDestination>()?.QuestId ?? 0;

    /// <summary>Quests and signs lead where the player can go. `hasTravelled`: he is back in the town, or comes by train or by air, and can't walk to what he left behind.</summary>
    /// <returns>True if the one that he has chosen leads elsewhere now.</returns>
    public static bool BringNear(Call call, bool hasTravelled)
    {
        var hasMovedGoal = false;
        foreach (var rule in Known(call).ToArray())
        {
            var own = Own(call, rule);
            if (own is { Status: not QuestStatus.NotClear } || !IsOutOfReach(call, rule, hasTravelled))
                continue;
            Move(call, rule, own is null ? PlaceKind.Street : rule.Place, own?.ProgressAmount ?? 0);
            hasMovedGoal |= rule.Quest.QuestId == Chosen(call);
        }
        return hasMovedGoal;
    }

    /// <summary>Also true for a quest that was open before it had a place. A giant beyond the border can't be fought.</summary>
    static bool IsOutOfReach(Call call, QuestRule rule, bool hasTravelled)
    {
        LatLng? place = PlaceOf(call, rule) is { Latitude: > 0 } known
            ? new LatLng(known.Latitude, known.Longitude)
            : null;
        if (rule.GiantGift is not null)
            return IsHere(call, rule) && (place is null || !IsAtHome(call, rule, place.Value));
        return place is null
            ? rule.Place is not null
            : hasTravelled && IsHere(call, rule) && !FarWay.IsWalk(WalkedPlace.Of(call), place.Value);
    }

    /// <summary>The signs near the user that offer quests, or that these lead to.</summary>
    public static Signboard[] Signs(Call call) =>
        [
            .. from rule in Known(call)
            where Own(call, rule) is null
            let known = PlaceOf(call, rule)
            let place = new LatLng(known.Latitude, known.Longitude)
            where StoryWay.Goal(call) is not { } goal || (goal.ToSpot() - place.ToSpot()).Length > BesideStory
            select Sign(rule, place),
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

    /// <summary>Leads a quest elsewhere. That doesn't make it a new one.</summary>
    static void Move(Call call, QuestRule rule, PlaceKind? wished, int seed = 0)
    {
        var old = PlaceOf(call, rule);
        Find(call, rule, wished, seed);
        if (old is null)
            return;
        var place = PlaceOf(call, rule)!;
        (place.OpenedAt, place.IsNew) = (old.OpenedAt, old.IsNew);
        call.Save(place, $"{rule.Quest.QuestId}");
    }

    static void Find(Call call, QuestRule rule, PlaceKind? wished, int seed = 0)
    {
        var here = WalkedPlace.Of(call);
        var place =
            wished is { } kind ? PlaceFinder.Find(call, here, kind, rule.Quest.QuestId + seed)
            : rule.GiantGift is not null ? Giants.GroundNear(here, place => IsAtHome(call, rule, place))
            : default;
        if (wished is not null && rule.Deed == Deed.DefeatBoss)
            place = PlaceFinder.Beside(place);
        call.Save(
            new QuestPlace
            {
                Latitude = place.Lat,
                Longitude = place.Lng,
                OpenedAt = call.Now,
                IsNew = true,
                Visited = PlaceOf(call, rule)?.Visited ?? [],
            },
            rule.Quest.QuestId.ToString()
        );
        call.News.UpdatePoi |= place.Lat > 0;
    }

    /// <summary>What only the server knows of a user's quest.</summary>
    [Serializable]
    class QuestPlace
    {
        public double Latitude,
            Longitude;
        public DateTime OpenedAt;
        public bool IsNew;

        /// <summary>The towns or post boxes that it has counted.</summary>
        public List<string> Visited = [];
    }
}
