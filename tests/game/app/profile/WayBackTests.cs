/*
 * Plays the running game from the player's own profile, which the constructor opens after giving
 * him points for last month. The tests then walk through records, ranking, a neighbour's profile
 * and room, the photo screen and the medals, and check which screen lies on top after every way
 * back. Top gives that screen once the stack has settled, and the waits are built on it.
 * OpenNeighbour needs the rows of a ranking on the screen, so its callers open the ranking first.
 */
using Brevant;
using Brevant.Live;
using Fans = global::LocalServers.Game.Fans;

namespace Tests.Game.App.Profiles;

/// <summary>What a profile leads to, and that the player comes back to where he was.</summary>
public sealed class WayBackTests : PlayedTests
{
    public WayBackTests()
    {
        // He was among the first ten of the last month, since that medal has two rewards.
        var server = player.Servers.Game;
        var user = player.Id;
        // The date is taken from the server's clock and set back a month, so the points count for
        // last month's ranking and not for the running one.
        Fans.AddPoints(server.Store, user, 1, server.Clock.Now.AddMonths(-1), 4000);
        player.EnterRoom();
        player.Tap("ひなた");
        // Lying on top isn't enough: while the blocker is locked the dialog may still be moving
        // in, and a tap would be lost.
        player.WaitFor(() => Top() is UIProfileDialog && !InputManager.I.UIBlocker.IsLocked, "the profile");
        // Its rows come in one after the other.
        player.Step(60);
    }

    [Fact]
    public void A_look_at_a_neighbours_room_leaves_ranking_and_profiles_as_they_were()
    {
        player.Tap("記録");
        player.WaitFor<UIProfileRecordDialog>();
        // Each card becomes the array of its texts, so that the number is looked for on the same
        // card as its label. Single fails if no card or more than one has the label.
        var gifts = SceneObject
            .FindAll<UIProfileRecordItem>()
            .Select(card => card.Object.GetAllInChildren<Text>().Select(text => text.Value).ToArray())
            .Single(card => card.Contains("ギフト図鑑にのったギフト"));
        // The expected number comes from the player's own book, where registered pages count. With
        // 3 of them a text of the card must be exactly "3個".
        Assert.Contains($"{UserManager.I.UserBookList!.Count(page => page.IsRegistered)}個", gifts);
        player.GoBack(() => Top() is UIProfileDialog, "the profile");

        player.Tap("ランキング");
        player.WaitFor<UIFavoriteRanking>();
        // The arrow leads to the next ranking, and a swipe leads back.
        player.TapNamed("next");
        player.WaitFor(() => SceneObject.FindAny<UIFavoriteRanking>()!.PellomaId == 2, "the next ranking");
        player.Step(30);
        // A drag of 300 to the right goes one ranking back, from 2 to 1.
        player.Drag(SceneObject.FindAny<UIFavoriteRanking>()!.Box, new Vector2(300, 0), () => { });
        player.WaitFor(() => SceneObject.FindAny<UIFavoriteRanking>()!.PellomaId == 1, "the ranking before it");
        player.Step(30);
        // Before the first is the last.
        player.TapNamed("prev");
        // Going back from ranking 1 wraps round to the highest PellomaId in the master data, and
        // "next" from there wraps to 1 again. The maximum is looked up, so a further entry there
        // needs no change here.
        player.WaitFor(
            () =>
                SceneObject.FindAny<UIFavoriteRanking>()!.PellomaId
                == MasterDataManager.I.Pellomas!.Max(one => one.PellomaId),
            "the last ranking"
        );
        player.Step(30);
        player.TapNamed("next");
        player.WaitFor(() => SceneObject.FindAny<UIFavoriteRanking>()!.PellomaId == 1, "the first ranking");
        player.Tap("先月");
        // IsLatest is true while last month is shown, not the running month.
        player.WaitFor(() => SceneObject.FindAny<UIFavoriteRanking>()!.IsLatest, "last month");
        // Both sides are yes or no, so the check works in two directions: the row with the
        // player's name has the mark, and a row without it has none.
        Assert.All(SceneObject.FindAll<UIFavoriteRankingItem>(), row =>
            Assert.Equal(
                row.Object.GetAllInChildren<Text>().Any(text => text.Value == "ひなた"),
                row.Object.GetAllInChildren<Image>().Any(image => image.Object.Name == "m_MyMark")
            )
        );
        OpenNeighbour();
        player.Tap("おへや");
        player.Tap("はい");
        player.WaitFor<UIMyRoomOtherEdit>();
        // The room is compared as a picture next, so the scene, the stack and the lock on touches
        // must all have come to rest.
        player.WaitFor(
            () =>
                Player.IsIn<MyRoomScene>() && !MyRoomUIManager.I.UIStacker.IsBusy && !InputManager.I.UIBlocker.IsLocked,
            "its end"
        );
        player.AssertScreen<UIMyRoomOtherEdit>("room-neighbour");
        player.AssertView("room-view-neighbour", MyRoomCameraManager.I.MainCamera);

        // From here the back key unwinds the way: room, neighbour's profile, ranking, own profile.
        // IsDisableRanking tells the two profiles apart, and the ranking must still stand at last
        // month and at number 1.
        player.Press(Key.Escape);
        player.WaitFor(() => Top() is UIProfileDialog { IsDisableRanking: true }, "his profile again");
        player.Press(Key.Escape);
        player.WaitFor(() => Top() is UIFavoriteRanking { IsLatest: true, PellomaId: 1 }, "the ranking again");
        player.Press(Key.Escape);
        player.WaitFor(() => Top() is UIProfileDialog { IsDisableRanking: false }, "the player's own profile again");
        player.TapNamed("m_HeaderEditRoot");
        player.Tap("はい");
        player.WaitFor<UIMyRoomPhoto>();
        player.Step(60);
        // The old address is kept, because a changed one is the sign that the new picture has been
        // taken over.
        var picture = UserManager.I.UserData.ProfileHeaderImageUrl;
        player.TapNamed("camera");
        player.WaitFor(() => UserManager.I.UserData.ProfileHeaderImageUrl != picture, "the picture");
        player.TapNamed("back");
        player.WaitFor(() => Top() is UIProfileDialog { IsDisableRanking: false }, "his profile, which has it now");
        player.Press(Key.Escape);
        // The letter that came meanwhile has waited for the home.
        player.AssertReads<UIAGiftMessageNotice>("ミカン");
        player.AssertNoErrors();
    }

    [Fact]
    public void Whoever_is_refused_at_a_neighbours_door_comes_back_to_his_profile()
    {
        player.Tap("ランキング");
        player.WaitFor<UIFavoriteRankingItem>();
        OpenNeighbour();
        // The trouble is made just before the door is tried, so that the refusal meets the request
        // to enter the room and the reason appears instead of the room.
        player.MakeTrouble("""{"path": "/api/my-room/enter-another", "error": 1}""");
        player.Tap("おへや");
        player.Tap("はい");
        player.WaitFor(() => player.Sees("町は元気です。"), "the reason");
        player.Tap("OK");
        // IsDisableRanking must be true here: the player's own profile, where he started, would be
        // the wrong place to land.
        player.WaitFor(() => Top() is UIProfileDialog { IsDisableRanking: true }, "his profile again");
    }

    [Fact]
    public void A_finger_that_rests_on_a_rankings_reward_learns_what_it_is()
    {
        player.Tap("ランキング");
        player.WaitFor<UIFavoriteRanking>();
        player.Tap("ごほうび");
        player.WaitFor<UIFavoriteRankingRewardItem>();
        var plate = SceneObject.FindAny<UIFavoriteRankingRewardItem>()!.Object.GetInChildren<LongPressButton>()!;
        // The finger stays down until LetGo, so the detail is read while it is held.
        player.Hold(plate.Box, default);
        player.AssertReads<UIFavoriteRankingRewardPartDetail>(
            "1位のしるし",
            "つぎの月のあいだ、名前のよこにつきます。"
        );
        player.LetGo();
        player.WaitFor(() => !player.Sees("1位のしるし"), "the ranking alone");
        // If letting go also counted as a tap on the row, another screen would have time to open
        // in these steps, and the next check would find it on top.
        player.Step(30);
        Assert.True(Top() is UIFavoriteRanking, "the finger's end was a tap on the row");

        // The home's ranking opens with whom he saw last.
        OpenRanking();
        player.TapNamed("next");
        player.WaitFor(() => SceneObject.FindAny<UIFavoriteRanking>()!.PellomaId == 2, "the next ranking");
        // The ranking was moved to number 2 above. After the room has been entered again and the
        // ranking reopened, the same number must be shown.
        player.AssertStays(() => $"{SceneObject.FindAny<UIFavoriteRanking>()!.PellomaId}", OpenRanking);

        void OpenRanking()
        {
            player.EnterRoom();
            player.Tap("ランキング");
            player.WaitFor<UIFavoriteRankingItem>();
            player.Step(30);
        }
    }

    [Fact]
    public void A_medal_is_received_once_and_no_longer_waits()
    {
        // Without a badge at the start, its absence at the end would prove nothing.
        Assert.Contains(SceneObject.FindAll<UIProfileActorItem>(), item => item.HasBadge);
        player.Tap("2");
        var medals = 1;
        // The number beside a medal says how many rewards wait on it. The third has two, thanks to
        // the points that the constructor gave.
        foreach (var (medal, steps) in ((string, int)[])[("客席の人", 1), ("おしゃべりな客席", 1), ("月間の常連席", 2)])
        {
            player.Tap(medal);
            for (var step = 1; step <= steps; step++)
            {
                player.Tap("うけとる");
                // The received marks on the screen must equal the step: one after the first tap,
                // two after the second. So one tap takes one reward.
                player.WaitFor(
                    () => SceneObject.FindAll<Text>().Count(text => text.Value == "もらった") == step,
                    "the reward"
                );
                // The gold flies to what he has, and is added there.
                player.WaitFor(
                    () =>
                        SceneObject.FindByName("m_UserGoldAmount")?.Get<Text>()?.Value
                        == $"{UserManager.I.GetCurrentTotalGoldCount()}",
                    "all his gold"
                );
            }
            // The counter goes up after use, so the three pictures are home-medal-1 to
            // home-medal-3, in the order of the list above.
            player.AssertScreen<UIAchieveDetail>($"home-medal-{medals++}");
            player.Press(Key.Escape);
            player.WaitFor(() => Top() is UIAchieveList, "the medals");
        }
        player.Press(Key.Escape);
        player.WaitFor(
            () => Top() is UIProfileDialog && !SceneObject.FindAll<UIProfileActorItem>().Any(item => item.HasBadge),
            "a profile without a badge"
        );
    }

    /// <summary>
    /// Picks the first row in which no text is the player's name and taps its first control. The
    /// ranking has to be open already. It returns when a profile with IsDisableRanking is on top,
    /// which is how a neighbour's differs from his own.
    /// </summary>
    void OpenNeighbour()
    {
        player.Tap(
            SceneObject
                .FindAll<UIFavoriteRankingItem>()
                .Select(row => row.Object)
                .First(row => row.GetAllInChildren<Text>().All(text => text.Value != "ひなた"))
                .GetInChildren<Control>()!
        );
        player.WaitFor(() => Top() is UIProfileDialog { IsDisableRanking: true }, "the neighbour's profile");
    }

    /// <summary>
    /// Gives null while the manager doesn't exist or the stack is busy. A type pattern doesn't
    /// match null, so a wait on Top goes on through a change of screens instead of failing or
    /// seeing one half open.
    /// </summary>
    static Quorix.UGUIExtension.IStackableUI? Top() =>
        OutGameUIManager.IsValid() && !OutGameUIManager.I.UIStacker.IsBusy ? OutGameUIManager.I.UIStacker.Peek() : null;
}
