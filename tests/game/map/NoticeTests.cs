/*
 * Checks how news reaches the walk through the map's dispatcher. The first test pushes several
 * notices at once and follows them through showing, pausing and resuming, with the sign of the
 * place giving way to them. The second opens a notice between the opening and closing of a pop-up
 * and checks that the robot can be noticed again.
 */
using Brevant;
using Brevant.Net;
using Desktop;

namespace Tests.Game.Maps;

/// <summary>News of the walk.</summary>
public sealed class NoticeTests : PlayedTests
{
    [Fact]
    public void Banners_come_one_after_another_and_wait_while_the_player_is_busy()
    {
        player.GoToTown();
        player.Step(60);
        var map = SceneObject.FindAny<MapManager>()!;
        player.WaitFor(HasSign, "the name of the place");
        Push("ひとつめ", InAppNotificationType.VisitToCity);
        // Stands between two that are shown, so it would have to appear before the second banner
        // if it were not passed over.
        Push("出ません", InAppNotificationType.UnlockQuest);
        Push("ふたつめ", InAppNotificationType.UnlockStation);
        player.WaitFor(() => player.Sees("ひとつめ"), "the first banner");
        Assert.False(player.Sees("ふたつめ"));
        player.Step(60);
        var place = Reach.PlaceOf(SceneObject.FindAll<Text>().First(text => text.Value == "ひとつめ").Box);
        // Places are fractions of the screen, so both must lie between 0 and 1 to be visible.
        Assert.True(place is { X: > 0 and < 1, Y: > 0 and < 1 }, $"the banner lies at {place}");
        Assert.False(HasSign());

        map.Dispatcher.Dispatch(MapNoticeManager.ReceiveEvent.Pause);
        // Long enough for a banner to pass; since the first one comes again after Resume, a pause
        // must keep it and not use it up.
        player.Step(400);
        Assert.False(player.Sees("ひとつめ"));
        map.Dispatcher.Dispatch(MapNoticeManager.ReceiveEvent.Resume);
        player.WaitFor(() => player.Sees("ひとつめ"), "the first banner again");
        player.WaitFor(() => player.Sees("ふたつめ"), "the second banner");
        Assert.False(player.Sees("ひとつめ") || player.Sees("出ません"));
        var quest = new Quest
        {
            Title = "みっつめ",
            ProgressAmount = 2,
            RequiredAmount = 3,
        };
        // The title is empty because the panel takes its text from the quest: its title, and 2 of
        // 3 as "2/3".
        Push("", InAppNotificationType.ProgressQuest, quest);
        player.AssertReads<UIMapNoticeQuestProgress>(quest.Title, "2/3");
        player.WaitFor(HasSign, "the name of the place again");
        player.AssertNoErrors();

        // The sign is not removed but moved: off the left edge its X is no longer above 0.
        static bool HasSign() =>
            Reach.PlaceOf(SceneObject.FindAny<UIMapMunicipality>()!.Object.GetInChildren<Text>()!.Box).X > 0;

        void Push(string title, InAppNotificationType type, Quest? quest = null) =>
            map.Dispatcher.Dispatch(
                MapNoticeManager.ReceiveEvent.Push,
                new MapNoticeManager.NoticeParam
                {
                    Notify = new()
                    {
                        Title = title,
                        Message = "",
                        Type = type,
                        Quest = quest!,
                    },
                }
            );
    }

    [Fact]
    public void Signs_and_enemies_notice_the_robot_after_news_that_has_nothing_to_show_here()
    {
        player.GoToTown();
        var map = SceneObject.FindAny<MapManager>()!;
        map.Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        player.Step(5);
        var bonus = new NoticeController.Param(NoticeController.Type.LoginBonus, null);
        // Sent while the pop-up is still open; closing it must nevertheless bring back the default
        // state and the collider.
        map.Dispatcher.Dispatch(NoticeController.ReceiveEvent.Open, bonus);
        map.Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
        player.Step(5);
        Assert.True(map.PlayerManager.IsCurrentDefault && map.PlayerManager.Chara!.EventCollider.Enabled);
        player.AssertNoErrors();
    }
}
