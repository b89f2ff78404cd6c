/*
 * Opens cards over the town with made-up contents and checks that the given words and numbers can
 * be read on them. Each card goes through Read, which pushes it on the map's UI stack, compares
 * the texts, pops it and waits until it has gone. The town has to be entered first, since the
 * stack, the dispatcher and the master data come from the running game.
 */
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Tests.Game.Maps;

/// <summary>Cards that come up in the town: what stands on them is what they were given, also where luck or hours of play would lead there.</summary>
public sealed class CardTests() : PlayedTests(part: 6)
{
    [Fact]
    public void Each_tells_what_it_is_about()
    {
        player.GoToTown();
        player.Step(60);
        // The same coins serve two cards, which write the amount differently: "×1500" on the
        // cleared event and "x1500" on the quest.
        var coins = CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, 1500);
        coins.Name = "コイン";
        var wheels = MasterDataManager.I.FindEquipment(EquipmentType.Leg, 6)!;
        Read<UIMapShootingEventClear>(
            UIMapShootingEventClear.AssetPath,
            new UIMapShootingEventClear.Param
            {
                EventName = "三日だけのBOSS",
                LocationName = "浅草",
                MyRank = 3,
                AllRank = 120,
                DropItem = [coins],
                OnComplete = () => { },
            },
            "三日だけのBOSS",
            "浅草",
            "3",
            "120人",
            coins.Name,
            "×1500"
        );
        Read<UIMapRewardPartsConfirm>(
            UIMapRewardPartsConfirm.AssetPath,
            new UIMapRewardPartsConfirmParam { Equipment = wheels },
            wheels.Name,
            wheels.Description,
            "はやさ",
            $"{wheels.SpeedGrade}"
        );
        // The list for normal bosses stays empty, so the names can only come from the special one.
        // Scores are seconds and are shown as time: 48 stays "48秒", while 65 becomes one minute
        // and five seconds.
        Read<UIMapMiniMapLimitedNamedAreaRanking>(
            UIMapMiniMapLimitedNamedAreaRanking.AssetPath,
            new UIMapMiniMapLimitedNamedAreaRanking.Param
            {
                AreaName = "浅草",
                IsSpecial = true,
                Data = new TimeLimitedNamedArea
                {
                    RankingUsersForNormalBoss = [],
                    RankingUsersForSpecialBoss = [Quick("ミナト", 1, 48), Quick("アオイ", 2, 65)],
                },
            },
            "浅草",
            "1",
            "ミナト",
            "48秒",
            "2",
            "アオイ",
            "1分5秒"
        );
        var quest = new Quest
        {
            Title = "三つの宝箱",
            Description = "町をひとまわり",
            ClearConditionDescription = "宝箱を三つあけよう",
            ProgressAmount = 2,
            RequiredAmount = 3,
            Status = QuestStatus.NotClear,
            DifficultyLevel = QuestDifficultyLevel.EASY,
            Rewards = [coins],
            Category = QuestCategory.Collect,
        };
        // The card's path depends on the quest, so the same quest must be given to the path and to
        // the parameters. Its progress of 2 out of 3 is read as "2/3".
        Read<UIMapQuestDetail>(
            UIMapQuestDetail.GetAssetPathFromQuest(quest),
            new UIMapQuestDetailParam
            {
                Dispatcher = Map.Dispatcher,
                Quest = quest,
                PauseMiniMapCamera = false,
            },
            quest.Title,
            quest.Description,
            quest.ClearConditionDescription,
            "2/3",
            "x1500"
        );
        player.AssertNoErrors();
    }

    /// <summary>
    /// The name doubles as the user's id, so two entries in one ranking need different names.
    /// </summary>
    static RankingUser Quick(string name, int rank, int seconds) =>
        new()
        {
            UserId = name,
            Name = name,
            Rank = rank,
            Score = seconds,
        };

    /// <summary>
    /// Waiting until no T is left keeps the next card from being pushed while this one is still
    /// closing.
    /// </summary>
    void Read<T>(string card, UIStacker.DefaultParam param, params string[] words)
        where T : Component, IStackableUI
    {
        Map.UIManager.Push<T>(card, param);
        player.AssertReads<T>(words);
        player.Step(60);
        Map.UIManager.Pop();
        player.WaitFor(() => SceneObject.FindAny<T>() is null, "the town");
    }
}
