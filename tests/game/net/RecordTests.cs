/*
 * Checks rules that records work out from their own fields alone, such as colours, flags, copies
 * and texts, with neither an engine nor master tables set up. Each test builds its own records and
 * shares nothing with the others, so they may run in any order.
 */
using Brevant.Net;

namespace Tests.Game.Net;

public class RecordTests
{
    /// <summary>
    /// The share of the limit is compared with the two rates, and a share equal to a rate already
    /// has the better colour: 25 of 100 is yellow, 24 is still red.
    /// </summary>
    [Theory]
    [InlineData(24, Stamina.Color.Red)]
    [InlineData(25, Stamina.Color.Yellow)]
    [InlineData(49, Stamina.Color.Yellow)]
    [InlineData(50, Stamina.Color.Green)]
    public void Stamina_changes_colour_at_its_rates(int amount, Stamina.Color color) =>
        Assert.Equal(color, new Stamina { Amount = amount, Limit = 100 }.GetStaminaColor(0.25f, 0.5f));

    [Fact]
    public void A_copied_character_shares_nothing()
    {
        var source = new UserCharacter { Colors = [1, 2] };
        source.CopyTo(out var copy);
        // Places count from 1, so this changes the second colour. Place 3 lies behind the end and
        // is ignored; the list doesn't grow.
        copy.ApplyColor(2, 7);
        copy.ApplyColor(3, 9);
        Assert.Equal([1, 7], copy.Colors);
        Assert.Equal([1, 2], source.Colors);
        new UserCharacter().CopyTo(out copy);
        Assert.Null(copy.Colors);
    }

    [Fact]
    public void A_tutorial_step_is_one_bit()
    {
        // Bits 1, 2 and 39. The long is needed, as an int shifted by 39 would wrap round to a
        // shift by 7. Enum.GetValues goes by rising value, which gives the expected order.
        var user = new User { DividedTutorialFlag = 6 | 1L << 39 };
        var done = Enum.GetValues<DividedTutorialFlag>().Where(user.IsEndDividedTutorial);
        Assert.Equal(
            [
                DividedTutorialFlag.EnterMyRoom,
                DividedTutorialFlag.StartFishingEpisode,
                DividedTutorialFlag.FirstShowLiveList,
            ],
            done
        );
    }

    [Fact]
    public void A_quest_is_new_until_it_was_seen()
    {
        var quest = new UserQuest { QuestId = 123 };
        Assert.Equal("Tutorial/Scripts/Quest/00000123/QuestUnlock_Talk", quest.GetEventAssetName(0));
        // Progress alone leaves the quest new; only SetOldUnlock ends that.
        quest.ApplyUserQuest(new UserQuest { QuestId = 123, ProgressAmount = 2 });
        Assert.True(quest.IsNewUnlockQuest);
        quest.SetOldUnlock();
        Assert.False(quest.IsNewUnlockQuest);
    }

    [Fact]
    public void Gift_lists_are_equal_in_any_order()
    {
        UserGiftItem Gift(int id, int amount) => new() { GiftItemId = id, Amount = amount };
        List<UserGiftItem> held = [Gift(1, 2), Gift(3, 4)];
        Assert.True(held.EqualList([Gift(3, 4), Gift(1, 2)]));
        Assert.False(held.EqualList([Gift(1, 2), Gift(3, 5)]));
        Assert.False(held.EqualList([Gift(1, 2)]));
    }

    /// <summary>
    /// Parts of a second are cut off, not rounded, and whole days are not shown: 90,000,000 ms are
    /// 25 hours and give 01.
    /// </summary>
    [Theory]
    [InlineData(3_599_999, "59:59")]
    [InlineData(3_600_000, "01:00:00")]
    [InlineData(90_000_000, "01:00:00")]
    public void An_archive_shows_hours_only_when_it_has_some(long milliseconds, string text) =>
        Assert.Equal(text, new LiveArchive { PlayTime = milliseconds }.GetPlayTime());

    [Fact]
    public void Only_a_quest_at_0_0_is_hidden()
    {
        // One coordinate other than zero is enough, and even 1e-7 counts, so zero is not compared
        // with a wide tolerance.
        Assert.False(new Quest().IsFound);
        Assert.True(new Quest { Longitude = 0.0001 }.IsFound);
        Assert.True(new QuestLocation { Latitude = 1e-7, Longitude = 1e-7 }.IsFound);
        Assert.False(new Quest { ThumbnailAssetPathList = ["a"] }.TryGetSubThumbnail(out var path));
        Assert.Equal("", path);
    }

    [Fact]
    public void Cleared_quests_are_parted_by_their_rewards_once()
    {
        // Quest 3 has no reward list at all and must be counted with the empty one. The same list
        // object comes back on a second call, so callers share it.
        var answer = new MapOpenTreasureResponse
        {
            ClearedQuests =
            [
                new Quest { QuestId = 1, Rewards = [new CommonItem()] },
                new Quest { QuestId = 2, Rewards = [] },
                new Quest { QuestId = 3 },
            ],
        };
        Assert.Equal(1, Assert.Single(answer.ClearedRewardQuests()!).QuestId);
        Assert.Equal([2, 3], answer.ClearedRewardLessQuests()!.Select(quest => quest.QuestId));
        Assert.Same(answer.ClearedRewardQuests(), answer.ClearedRewardQuests());
        Assert.Null(new MapOpenTreasureResponse().ClearedRewardQuests());
    }

    [Fact]
    public void A_theme_colour_ignores_what_stands_before_its_six_digits()
    {
        // FF, 80 and 00 are 255, 128 and 0, each divided by 255.
        var color = new Pelloma { ThemeColor = "FF8000" }.ConvertThemeColor();
        Assert.Equal(new Color(1, 128 / 255f, 0), color);
        Assert.Equal(color, new Pelloma { ThemeColor = "1FF8000" }.ConvertThemeColor());
    }
}
