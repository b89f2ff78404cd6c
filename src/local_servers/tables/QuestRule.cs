using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>A quest as its table tells it.</summary>
sealed class QuestRule
{
    const int FirstLocal = 100,
        FoesOfPrefecture = 5,
        LocalCoins = 200;

    /// <summary>The quest is the same for everybody; each user's progress is added to a copy.</summary>
    public Quest Quest { get; }
    public Deed Deed { get; }

    /// <summary>What the deed must be done with; empty when it doesn't matter.</summary>
    public string Of { get; }

    /// <summary>The kind of place to which the quest leads; null when it can be done anywhere.</summary>
    public PlaceKind? Place { get; }

    /// <summary>The gift that stands in its prefecture as a giant until it is whole; null for other quests.</summary>
    public int? GiantGift { get; }

    /// <summary>The story's part that must be over.</summary>
    public int Part { get; }

    /// <summary>The only prefectures where it opens; empty for all.</summary>
    public AreaType[] Only { get; } = [];

    /// <summary>The name of whoever asks for it; empty for the quest of a prefecture.</summary>
    public string Asker { get; } = "";

    /// <summary>The folder with the quest's pictures.</summary>
    public string PicturePath => $"Textures/Map/Quest/Thumbnail/{Quest.QuestId:D8}";

    /// <summary>What the one who asked says in the end.</summary>
    public string Thanks { get; }
    public string Hint { get; }

    /// <summary>The small story that it ends with, by its number; 0 for none.</summary>
    public int Tale { get; }

    /// <summary>The quest to which it leads; 0 for none.</summary>
    public int Next { get; }

    public QuestRule(CsvRow row, MasterData master)
    {
        Quest = row.Read<Quest>();
        Asker = row["from"];
        Quest.Description = $"{Asker}：{Quest.Description}";
        Quest.Rewards = row.Items("reward");
        if (!Quest.HasReward)
            throw row.Error("has no reward: nobody could take it, and so end the quest");
        Deed = row.Name<Deed>("deed");
        Of = row["of"];
        if (Of != "" && With(Deed, master) is var (what, all) && !all.Any(Means))
            throw row.Error($"has \"{Of}\" for of, where {what} belongs");
        if (Quest.IsMysteryQuest && !StoryPictures.HasOfQuest($"QuestHint/{Quest.QuestId}"))
            throw row.Error("is a riddle (Mystery), but StoryPictures has no picture of its place");
        Part = row.Number("part");
        Place = row.NameIfAny<PlaceKind>("place");
        if (Place is null && Deed is Deed.Reach or Deed.DefeatBoss)
            throw row.Error("has no place, to which this deed leads");
        if (Place is { } place && Deed is not (Deed.Reach or Deed.DefeatBoss) && $"{place}" != Door)
            throw row.Error(
                $"has \"{place}\" for place, where {(Door == "" ? "nothing" : $"{Door} or nothing")} belongs"
            );
        if (OpensIn(master) is var chapter && master.Story.ElementAtOrDefault(Part)?.Episode.EpisodeNum < chapter)
            throw row.Error(
                $"opens after part {Part}, but facilities.csv keeps its place shut until chapter {chapter}"
            );
        Only = row.Names<AreaType>("only");
        if (
            Of != "" && Deed <= Deed.CompleteGift && Deed != Deed.DefeatBoss && !IsAbout(master)
            || Of == nameof(MapItemAppearanceType.TrafficLight) && !HasSignals(master)
        )
            throw row.Error(
                $"has \"{Of}\" for of, which isn't in the streets yet after part {Part}, or not in all prefectures"
            );
        row.CheckNames(Meant(master), "ClearConditionDescription");
        row.CheckCount(Quest.RequiredAmount, "ClearConditionDescription");
        if (Quest.RequiredAmount > Most)
            throw row.Error(
                $"has \"{Quest.RequiredAmount}\" for RequiredAmount, but this can only be done {Most} times"
            );
        Hint = row["hint"];
        Thanks = $"{Asker}：{row["thanks"]}";
        Tale = row.NumberIfAny("tale") ?? 0;
        if (Tale != 0 && !master.HasTale(Tale))
        {
            Slips.LeaveOut($"{row.Place}, tale", $"stories/Other has no {Tale}");
            Tale = 0;
        }
        Next = row.NumberIfAny("next") ?? 0;
        Quest.ThumbnailAssetPathList = [PicturePath];
    }

    /// <summary>The only kind of place where this can be done; empty where it needs none, or can be done at several. No quest leads to a shop that isn't a `PlaceKind`.</summary>
    string Door =>
        Deed switch
        {
            Deed.VisitStation => nameof(PlaceKind.Station),
            Deed.TakeHeliport => nameof(PlaceKind.Heliport),
            Deed.SendLetter => nameof(PlaceKind.PostOffice),
            Deed.CatchFish => nameof(PlaceKind.Waterside),
            Deed.EnterShop => Of,
            _ => "",
        };

    /// <summary>The story's chapter from which on there are post boxes, or the shop or heliport lets the player in.</summary>
    int OpensIn(MasterData master)
    {
        return master.Tables.Facilities.Where(IsNeeded).Select(shop => shop.UnlockValue).DefaultIfEmpty().Max();

        bool IsNeeded(Facility shop) =>
            Deed is Deed.VisitPost or Deed.SendLetter
                ? shop.FacilityId == Roadside.PostOffice
                : shop.UnlockType == (int)UnlockType.EpisodeNum
                    && (
                        Deed == Deed.TakeHeliport
                            ? shop.FacilityType == FacilityType.Heliport
                            : Deed == Deed.EnterShop && $"{shop.FacilityType}" == Of
                    );
    }

    /// <summary>Whether signals hold something as soon as the quest opens: before, the town doesn't show them.</summary>
    bool HasSignals(MasterData master) =>
        master.Story.Take(Part).Any(part => part.Flags.Contains(DividedTutorialFlag.ClearEpisode4));

    /// <summary>False for a place that may lie far away: not everybody lives near a station, and from an island the next town lies over the sea.</summary>
    public bool IsWithinWalk =>
        Place
            is not (
                PlaceKind.Station
                or PlaceKind.Heliport
                or PlaceKind.PostOffice
                or PlaceKind.ConvenienceStore
                or PlaceKind.Town
            );

    /// <summary>Whether everybody can do it at once, wherever and whenever he plays.</summary>
    public bool IsForEverybody =>
        IsWithinWalk
        && Only.Length == 0
        && Quest.RequiredAmount == 1
        && Quest.AppearStartAt.TimeOfDay == Quest.AppearEndAt.TimeOfDay;

    /// <summary>Whether this is what the deed must be done with. Furniture is asked for by a part of its name.</summary>
    public bool Means(string thing) => Deed == Deed.PlaceFurniture ? thing.Contains(Of) : thing == Of;

    /// <summary>The enemy, the gift or the furniture that it is about, as players know it; empty for all else.</summary>
    string Meant(MasterData master) =>
        Deed == Deed.PlaceFurniture || Array.Exists(master.EnemyKinds, kind => kind.Name == Of)
            ? Of
            : Array.Find(master.Tables.GiftItemList, gift => $"{gift.Id}" == Of)?.Name ?? "";

    /// <summary>How often the deed can be done. What is whole can't be completed again, and a town counts once.</summary>
    int Most =>
        Deed switch
        {
            Deed.CompleteGift or Deed.VisitTown when Of is not ("" or "Radio") => 1,
            Deed.DeliverStone => Altars.Missing,
            _ => int.MaxValue,
        };

    /// <summary>Whether the enemy or the gift can be met as soon as the quest opens, and wherever it does.</summary>
    bool IsAbout(MasterData master)
    {
        string[] homes =
        [
            .. from gift in master.Tables.GiftItemList
            let kind = master.KindOf(gift.Id)
            where $"{gift.Id}" == Of || kind.Name == Of
            where kind.Pattern.EyeType < EnemyEyeType.Boss1
            where !(Array.Find(master.Story, part => part.Enemy == kind.Name)?.Episode.MainEpisodeId > Part)
            select gift.AreaNameJapanese,
        ];
        return homes.Contains("")
            || Only.Length > 0
                && Only.All(area =>
                    Array.Exists(master.Tables.PrefectureInfoList, info =>
                        info.AreaType == area && homes.Contains(info.AreaName)
                    )
                );
    }

    /// <summary>What `of` names beside this deed, with all that it can be.</summary>
    static (string What, IEnumerable<string> All) With(Deed deed, MasterData master) =>
        deed switch
        {
            Deed.Defeat or Deed.QuickDefeat or Deed.PerfectDefeat or Deed.BounceDefeat or Deed.DefeatBoss => (
                "the name of an enemy",
                master.EnemyKinds.Select(kind => kind.Name)
            ),
            Deed.CompleteGift or Deed.GiveGift => (
                "the number of a gift",
                master.Tables.GiftItemList.Select(gift => $"{gift.Id}")
            ),
            Deed.EnterShop => ("a kind of shop", Enum.GetNames<FacilityType>()),
            Deed.OpenTreasure => ("Gold or Dungeon", ["Gold", "Dungeon"]),
            Deed.CatchFish => ("the size of a fish", Enum.GetNames<FishShadowSize>()),
            Deed.PickUp => ("a kind of find", Enum.GetNames<MapItemAppearanceType>()),
            Deed.VisitTown => (
                "Radio or the number of a town",
                ["Radio", .. master.Tables.Cities.Select(city => $"{city.Id}")]
            ),
            Deed.PlaceFurniture => (
                "a part of some furniture's name",
                master.Furnishings.Pieces.Select(piece => piece.Name)
            ),
            _ => ("nothing", []),
        };

    /// <summary>The quest of a prefecture: its own gift is lost there, or so many wait there for something.</summary>
    public QuestRule(CsvRow row, FixedDataList tables)
    {
        var area = row.Name<AreaType>("area");
        if (
            Array.Find(tables.PrefectureInfoList, info => info.AreaType == area)?.AreaName is var home
            && home != row["name"]
        )
            throw row.Error($"has \"{row["name"]}\" for name, where {home} belongs");
        var gift = Array.Find(tables.GiftItemList, gift => gift.Name == row["gift"]);
        if (
            gift?.AreaNameJapanese != row["name"]
            && Array.Find(tables.GiftItemList, gift => gift.AreaNameJapanese == row["name"]) is { } own
        )
            throw row.Error($"has \"{row["gift"]}\" for gift, where {own.Name} belongs");
        Quest = row.Read<Quest>();
        Quest.QuestId = FirstLocal + (int)area;
        Quest.Title = row["gift"];
        Quest.PrefectureCode = area;
        Quest.Category = QuestCategory.Local;
        Quest.DifficultyLevel = QuestDifficultyLevel.NORMAL;
        Quest.RequiredAmount = gift is null ? FoesOfPrefecture : 1;
        Quest.ClearConditionDescription = gift is null
            ? $"{row["name"]}で、マチボウケを{FoesOfPrefecture}体ほぐそう。"
            : $"{row["name"]}で、{gift.Name}を復元しよう。";
        Quest.Rewards = [CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, LocalCoins)];
        (Deed, Of) = gift is null ? (Deed.Defeat, "") : (Deed.CompleteGift, gift.Id.ToString());
        GiantGift = gift?.Id;
        Only = [area];
        Hint = Quest.Description;
        Thanks = row["thanks"];
        Quest.ThumbnailAssetPathList = [PicturePath];
    }
}
