using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>Whether a quest can be ended. Only a few are open at a time, so one without an end would hold back others for good.</summary>
sealed class QuestCheck(QuestRule rule, MasterData master)
{
    public void Run(CsvRow row)
    {
        var quest = rule.Quest;
        if (quest.QuestId >= QuestRule.FirstLocal)
            throw row.ErrorIn("QuestId", $"where a number below {QuestRule.FirstLocal} belongs");
        if (!quest.HasReward)
            throw row.Error("has no reward: nobody could take it, and so end the quest");
        if (quest.IsMysteryQuest && !StoryPictures.HasOfQuest($"QuestHint/{quest.QuestId}"))
            throw row.Error("is a riddle (Mystery), but StoryPictures has no picture of its place");
        if (rule.Of != "" && Named is var (what, all) && !all.Any(rule.Means))
            throw row.ErrorIn("of", $"where {what} belongs");
        if (rule is { Deed: Deed.Reach or Deed.DefeatBoss, Place: null })
            throw row.Error("has no place, to which this deed leads");
        if (quest.RequiredAmount > Most)
            throw row.ErrorIn("RequiredAmount", $"but this can only be done {Most} times");
    }

    /// <summary>What `of` names beside this deed, with all that it can be.</summary>
    (string What, IEnumerable<string> All) Named =>
        rule.Deed switch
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

    /// <summary>How often the deed can be done. What is whole can't be completed again, and a town counts once.</summary>
    int Most =>
        rule.Deed switch
        {
            Deed.CompleteGift or Deed.VisitTown when rule.Of is not ("" or "Radio") => 1,
            Deed.DeliverStone => Altars.Missing,
            _ => int.MaxValue,
        };
}
