using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>A quest as its table tells it.</summary>
sealed class QuestRule
{
    /// <summary>The numbers of the prefectures' quests begin there.</summary>
    public const int FirstLocal = 100;

    const int FoesOfPrefecture = 5,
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

    /// <summary>The performer in whose part of the album that story stands.</summary>
    public int Teller { get; }

    /// <summary>The quest to which it leads; 0 for none.</summary>
    public int Next { get; }

    public QuestRule(CsvRow row, MasterData master)
    {
        Quest = row.Read<Quest>();
        Asker = row["from"];
        Quest.Description = $"{Asker}：{Quest.Description}";
        Quest.Rewards = row.Items("reward");
        Deed = row.Name<Deed>("deed");
        Of = row["of"];
        Part = master.PartBefore(row);
        Place = row.NameIfAny<PlaceKind>("place");
        Only = row.Names<AreaType>("only");
        Hint = row["hint"];
        Thanks = $"{Asker}：{row["thanks"]}";
        Tale = row.NumberIfAny("tale") ?? 0;
        Teller = Tale == 0 ? 0 : row.Number("teller");
        Next = row.NumberIfAny("next") ?? 0;
        Quest.ThumbnailAssetPathList = [PicturePath];
        new QuestCheck(this, master).Run(row);
        if (Tale != 0 && !master.HasTale(Tale))
        {
            row.LeaveOut("tale", $"stories/Other has no {Tale}");
            Tale = 0;
        }
    }

    /// <summary>The quest of a prefecture: its own gift is lost there, or so many wait there for something.</summary>
    public QuestRule(CsvRow row, FixedDataList tables)
    {
        var area = row.Name<AreaType>("area");
        var home = Array.Find(tables.PrefectureInfoList, info => info.AreaType == area)?.AreaName;
        var gift = Array.Find(tables.GiftItemList, gift => gift.AreaNameJapanese == home);
        Quest = row.Read<Quest>();
        Quest.QuestId = FirstLocal + (int)area;
        Quest.Title = row["gift"];
        Quest.PrefectureCode = area;
        Quest.Category = QuestCategory.Local;
        Quest.DifficultyLevel = QuestDifficultyLevel.NORMAL;
        Quest.RequiredAmount = gift is null ? FoesOfPrefecture : 1;
        Quest.ClearConditionDescription = gift is null
            ? $"{home}で、マチボウケを{FoesOfPrefecture}体ほぐそう。"
            : $"{home}で、{gift.Name}を復元しよう。";
        Quest.Rewards = [CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, LocalCoins)];
        (Deed, Of) = gift is null ? (Deed.Defeat, "") : (Deed.CompleteGift, gift.Id.ToString());
        GiantGift = gift?.Id;
        Only = [area];
        Hint = Quest.Description;
        Thanks = row["thanks"];
        Quest.ThumbnailAssetPathList = [PicturePath];
    }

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
}
