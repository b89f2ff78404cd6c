using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>Whether a quest can be done as its row has it: as soon as it opens, wherever it does, and by whoever goes by its words.</summary>
sealed class QuestCheck(QuestRule rule, MasterData master)
{
    readonly Deed deed = rule.Deed;
    readonly string of = rule.Of;

    public void Run(CsvRow row)
    {
        var quest = rule.Quest;
        if (!quest.HasReward)
            throw row.Error("has no reward: nobody could take it, and so end the quest");
        if (quest.IsMysteryQuest && !StoryPictures.HasOfQuest($"QuestHint/{quest.QuestId}"))
            throw row.Error("is a riddle (Mystery), but StoryPictures has no picture of its place");

        if (of != "" && Named is var (what, all) && !all.Any(rule.Means))
            throw row.ErrorIn("of", $"where {what} belongs");
        if (of != "" && !IsInStreets)
            throw row.ErrorIn(
                "of",
                $"which isn't in the streets yet after part {rule.Part}, or not in all prefectures"
            );

        var leadsToPlace = deed is Deed.Reach or Deed.DefeatBoss;
        if (leadsToPlace && rule.Place is null)
            throw row.Error("has no place, to which this deed leads");
        if (!leadsToPlace && rule.Place is { } place && $"{place}" != Door)
            throw row.ErrorIn("place", $"where {(Door == "" ? "nothing" : $"{Door} or nothing")} belongs");
        if (master.Story.ElementAtOrDefault(rule.Part)?.Episode.EpisodeNum < OpensIn)
            throw row.Error(
                $"opens after part {rule.Part}, but facilities.csv keeps its place shut until chapter {OpensIn}"
            );

        if (quest.RequiredAmount > Most)
            throw row.ErrorIn("RequiredAmount", $"but this can only be done {Most} times");
        row.CheckNames(Meant, "ClearConditionDescription");
        row.CheckCount(quest.RequiredAmount, "ClearConditionDescription");
    }

    /// <summary>What `of` names beside this deed, with all that it can be.</summary>
    (string What, IEnumerable<string> All) Named =>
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

    /// <summary>The only kind of place where this can be done; empty where it needs none, or can be done at several. No quest leads to a shop that isn't a `PlaceKind`.</summary>
    string Door =>
        deed switch
        {
            Deed.VisitStation => nameof(PlaceKind.Station),
            Deed.TakeHeliport => nameof(PlaceKind.Heliport),
            Deed.SendLetter => nameof(PlaceKind.PostOffice),
            Deed.CatchFish => nameof(PlaceKind.Waterside),
            Deed.EnterShop => of,
            _ => "",
        };

    /// <summary>The story's chapter from which on there are post boxes, or the shop or heliport lets the player in.</summary>
    int OpensIn => master.Tables.Facilities.Where(IsNeeded).Select(shop => shop.UnlockValue).DefaultIfEmpty().Max();

    bool IsNeeded(Facility shop)
    {
        var opensLater = shop.UnlockType == (int)UnlockType.EpisodeNum;
        return deed switch
        {
            Deed.VisitPost or Deed.SendLetter => shop.FacilityId == Roadside.PostOffice,
            Deed.TakeHeliport => opensLater && shop.FacilityType == FacilityType.Heliport,
            Deed.EnterShop => opensLater && $"{shop.FacilityType}" == of,
            _ => false,
        };
    }

    /// <summary>How often the deed can be done. What is whole can't be completed again, and a town counts once.</summary>
    int Most =>
        deed switch
        {
            Deed.CompleteGift or Deed.VisitTown when of is not ("" or "Radio") => 1,
            Deed.DeliverStone => Altars.Missing,
            _ => int.MaxValue,
        };

    /// <summary>The enemy, the gift or the furniture that it is about, as players know it; empty for all else.</summary>
    string Meant =>
        deed == Deed.PlaceFurniture || Array.Exists(master.EnemyKinds, kind => kind.Name == of)
            ? of
            : Array.Find(master.Tables.GiftItemList, gift => $"{gift.Id}" == of)?.Name ?? "";

    /// <summary>Whether the player can meet it as soon as the quest opens, and wherever it does.</summary>
    bool IsInStreets =>
        deed switch
        {
            Deed.Defeat or Deed.QuickDefeat or Deed.PerfectDefeat or Deed.BounceDefeat or Deed.CompleteGift =>
                IsAtHome(),
            // Before this lesson the town doesn't show what signals hold.
            Deed.PickUp when of == nameof(MapItemAppearanceType.TrafficLight) => master
                .Story.Take(rule.Part)
                .Any(part => part.Flags.Contains(DividedTutorialFlag.ClearEpisode4)),
            _ => true,
        };

    /// <summary>An enemy waits where its gifts are at home: those without a prefecture everywhere, and those of a later part not yet.</summary>
    bool IsAtHome()
    {
        string[] homes =
        [
            .. from gift in master.Tables.GiftItemList
            let kind = master.KindOf(gift.Id)
            where $"{gift.Id}" == of || kind.Name == of
            where kind.Pattern.EyeType < EnemyEyeType.Boss1
            where !(Array.Find(master.Story, part => part.Enemy == kind.Name)?.Episode.MainEpisodeId > rule.Part)
            select gift.AreaNameJapanese,
        ];
        return homes.Contains("")
            || rule.Only.Length > 0
                && rule.Only.All(area =>
                    Array.Exists(master.Tables.PrefectureInfoList, info =>
                        info.AreaType == area && homes.Contains(info.AreaName)
                    )
                );
    }
}
