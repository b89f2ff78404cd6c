using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>A part of the main story as its table tells it.</summary>
sealed class StoryPart
{
    const int BondPoints = 4,
        Fumi = 9;

    /// <summary>What the story teaches: until a part has brought these, the town keeps something back.</summary>
    public static readonly DividedTutorialFlag[] Lessons =
    [
        DividedTutorialFlag.ClearEpisode4,
        DividedTutorialFlag.ClearEpisodeChapter1,
        DividedTutorialFlag.StartEpisodeConsumingStamina,
    ];

    /// <summary>The same for everybody; `Status` is each user's own.</summary>
    public MainEpisode Episode { get; }
    public PlaceKind Place { get; }

    /// <summary>The kind of dungeon in which the part ends; most end under the sky.</summary>
    public DungeonType? Dungeon { get; }

    /// <summary>The one whom the player sees first: フミ where the table names nobody.</summary>
    public int Waiting => Episode.PellomaIds.FirstOrDefault(Fumi);

    /// <summary>Who waits there, or gathers round the player.</summary>
    public string Enemy { get; }

    /// <summary>Where victories count: the kinds of those who come in rows, one after another.</summary>
    public string[] Row { get; }
    public CommonItem[] Reward { get; }

    /// <summary>What the treasures in its dungeon hold above all, one each.</summary>
    public CommonItem[] Boxes { get; }

    /// <summary>What the player may do from its end on.</summary>
    public DividedTutorialFlag[] Flags { get; }

    /// <summary>What the player is told after its end while the next part waits: until its gift has been given in a live, or the first quest is done. Mostly none.</summary>
    public string Errand { get; }

    /// <summary>Which neighbour has left the town and is in no live meanwhile. Mostly none.</summary>
    public string? Away { get; }

    /// <summary>The name of its text and its script: "00000002_001".</summary>
    public string Script => $"{Episode.EpisodeNum:D8}_{Episode.Order:D3}";

    public StoryPart(CsvRow row, EnemyKind[] kinds)
    {
        Place = row.Name<PlaceKind>("place");
        Enemy = row["enemy"];
        Row = row["enemies"].Split('|');
        Reward = row.Items("reward");
        Boxes = row.Items("boxes");
        Flags = row.Names<DividedTutorialFlag>("flags");
        Errand = row["errand"];
        Away = row["away"] is { Length: > 0 } name ? name : null;
        Dungeon = row.NameIfAny<DungeonType>("dungeon");
        Episode = row.Read<MainEpisode>();
        Episode.PellomaId = Episode.PellomaIds.FirstOrDefault();
        // "battle" where the part before has led already.
        Episode.HasMovePart = row["begins"] == "";
        // Where victories count, the last ones come in a row.
        Episode.BattleType = Episode.IsClearBattleCount ? BattleType.Continuous : BattleType.Normal;
        Episode.KizunaPoint = BondPoints;
        Episode.IsBossEpisode = Episode.ClearConditionType == ClearConditionType.DefeatBoss;
        if (row["gift"] != "")
        {
            Episode.GiftItemIdsForSpawnEnemies = [row.Number("gift")];
            if (Episode.IsClearCompleteGiftItem)
                Episode.CollectGiftItemSetList = [new ItemSet { ItemId = (uint)row.Number("gift"), Amount = 1 }];
        }
        if (!HasEnd)
            throw row.Error(
                $"can't be finished: {Episode.ClearConditionType} needs its enemy, gift or number of battles, fishing the Waterside, an errand a gift or a board, and a board an errand without a gift"
            );
        (Episode.DestinationGuideObjectType, Episode.DestinationGuideObjectId) = Guide(kinds);
        // She speaks alone before the last BOSS, and then all the others are there.
        if (Episode is { IsBossEpisode: true, PellomaIds.Length: > 1 })
            Episode.DestinationGuideObjectType2 = GuideObjectType.EpisodeOnly;
    }

    /// <summary>Whether there is what the player shall find or beat, so that the part comes to its end, and its errand too.</summary>
    bool HasEnd =>
        (
            Errand == ""
            || Episode is { ClearConditionType: ClearConditionType.ShowSignboard } or { IsExistTargetItem: true }
        )
        && Episode.ClearConditionType switch
        {
            ClearConditionType.DefeatBoss => Enemy != "",
            ClearConditionType.BattleSpecifiedTimes => Episode.BattleNum > 0,
            ClearConditionType.ArriveAtDestination or ClearConditionType.WorldAfterClear => true,
            ClearConditionType.ShowSignboard => Errand != "" && Episode.GiftItemIdsForSpawnEnemies.Length == 0,
            ClearConditionType.CompleteGiftItemByFishing when Place != PlaceKind.Waterside => false,
            _ => Episode is { IsClearCompleteGiftItem: true, IsExistTargetItem: true },
        };

    /// <summary>Who stands at the part's end. Several performers are one model.</summary>
    (GuideObjectType, int) Guide(EnemyKind[] kinds) =>
        Episode.ClearConditionType switch
        {
            // At the end of a dungeon the BOSS itself is seen from afar.
            ClearConditionType.DefeatBoss when Dungeon is not null => (
                GuideObjectType.Boss,
                Array.Find(kinds, kind => kind.Name == Enemy)?.Number ?? 0
            ),
            ClearConditionType.DefeatBoss => (GuideObjectType.Pelloma, Episode.PellomaIds.Length > 1 ? Fumi : Waiting),
            ClearConditionType.ArriveAtDestination => Episode.PellomaIds.Length > 1
                ? (GuideObjectType.EpisodeOnly, Episode.MainEpisodeId)
                : (GuideObjectType.Pelloma, Waiting),
            _ => (GuideObjectType.None, 0),
        };
}
