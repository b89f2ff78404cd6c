/*
 * Plays lives with the performers placed in the viewer's room instead of on their stage.
 * LookAtRoom switches to the room and answers the system's question; after that PutAt can tap the
 * floor and check that a performer stands there. The gift test goes on from that state: TakeUp
 * brings a gift before his eyes, Throw sends it off, and the purse and the server's store tell
 * what has come of it.
 */
using Brevant;
using Brevant.Live;
using Brevant.Net;
using Brevant.Share;
using Tests.Game.LiveGames;

namespace Tests.Game.Live;

public sealed class StageInRoomTests() : PlayedTests(part: 14)
{
    const int Cupcake = 3000002;

    /// <summary>Where he taps the floor of his room, the performers stand; and then again on their stage.</summary>
    [Fact]
    public void The_performers_come_into_his_room()
    {
        Recording.Watch(player, "ToyBox ToyBox");
        player.WaitFor(() => player.Sees("おもちゃばこ"), "the first song");
        player.TapNamed("crown");
        player.AssertReads<UILiveCheerRanking>("応援ランキング", "1 ", "未参加 みな 0");
        // The week's fans are known by a text that differs from this one, so the two rankings
        // mustn't read alike.
        var cheered = ScreenText.Read<UILiveCheerRanking>();
        player.Tap("今週");
        player.WaitFor(() => ScreenText.Read<UILiveCheerRanking>() != cheered, "her fans of the week");
        player.Press(Key.Escape);
        player.WaitFor(() => !player.Sees("応援ランキング"), "the stage");

        LookAtRoom();
        PutAt(.3f);
        player.TapNamed("restart");
        // Another height than before: with a tolerance of .05, performers who had stayed at .3
        // would fail here.
        PutAt(.4f);
        player.TapNamed("ar");
        player.WaitFor(() => SceneObject.FindAny<ARManager>() is null, "their stage");
        player.AssertNoErrors();
    }

    /// <summary>The gift that he holds flies to the performers through his room, and costs nothing. He can change his mind and keep it. The first gift is explained, which a tap ends.</summary>
    [Fact]
    public void A_gift_flies_through_his_room()
    {
        // Nine, because Choose looks for ×9 and Held must come down to 8.
        player.Give(CommonItem.Of(CommonItemType.GiftItem, Cupcake, 9));
        player.EnterRoom();
        VisitTests.Enter(player, "ToyBox ToyBox");
        player.WaitFor(() => SceneObject.FindAny<ActorInfomation>() is not null, "somebody on the stage");
        LookAtRoom();
        PutAt(.3f);
        var gold = UserManager.I.GetCurrentTotalGoldCount();

        player.TapNamed("m_GiftButton");
        player.Tap("もちもの");
        Choose();
        player.Step(30);
        player.Press(Key.Escape);
        // It finds ×9 again: what he took up and put back hasn't been used.
        Choose();
        Throw();
        player.WaitFor(() => Held() == 8, "one less");
        Assert.Equal(gold, UserManager.I.GetCurrentTotalGoldCount());
        var (server, user) = (player.Servers.Game, UserManager.I.UserData.Id);
        // The purse above is the client's. This is the server's own record, which may follow
        // later.
        player.WaitFor(
            () => server.Store.Find<UserGiftItem>(user, $"{Cupcake}") is { IsNew: false },
            "a server that knows what he has looked at"
        );
        player.WaitFor(() => Thrown!.Object.Find("m_GiftRenderImage") is { Active: false }, "its landing");
        player.AssertReads<UILiveTutorialWorldSetting>("とどきました！", "切手は、町の宝箱や郵便局で。");
        // A tap at each look, until the flag says that the lesson is over.
        player.WaitFor(
            () =>
            {
                player.Touch(new Vector2(.5f, .9f));
                return UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.DisplayWorldView);
            },
            "the end of the lesson"
        );

        // The shop sells gifts that he hasn't got.
        player.TapNamed("m_GiftButton");
        player.Tap("お店");
        player.AssertScreen<UILiveGiftSelect>("live-shop");
        player.Tap(SceneObject.FindAny<UILiveGiftSelectItem>()!.Object.GetInChildren<Button>()!);
        TakeUp();
        Throw();
        player.WaitFor(() => UserManager.I.GetCurrentTotalGoldCount() == gold - 90, "its price");
        player.AssertNoErrors();

        void Choose()
        {
            player.Tap("×9");
            TakeUp();
        }

        void TakeUp()
        {
            // Ends when the gift waits for input, which Throw relies on.
            player.WaitFor<UILiveGiftConfirm>();
            player.Tap("贈る");
            player.WaitFor(() => Thrown is { Current: ThrowState.WaitInput }, "a gift before his eyes");
        }

        void Throw()
        {
            player.Step(30);
            // Up by .4 of the height within two frames: a flick, not a slow drag.
            player.Pull(new Vector2(.5f, .3f), new Vector2(0, .4f), frames: 2);
        }

        // Null while the list or the gift is missing, which equals no number, so a wait goes on.
        static int? Held() => UserManager.I.UserGiftList?.Find(gift => gift.GiftItemId == Cupcake)?.Amount;
    }

    static LiveGiftThrowEffect? Thrown => SceneObject.FindAny<LiveGiftThrowEffect>();

    void LookAtRoom()
    {
        player.TapNamed("ar");
        player.Tap("OK");
        player.WaitFor(() => player.Sees("許可しない"), "the system's question");
        player.Step(30);
        player.TryTap("許可");
    }

    void PutAt(float height)
    {
        player.WaitFor(() => player.Sees("ゆかをタップ"), "the floor");
        var manager = SceneObject.FindAny<ARManager>()!;
        player.Touch(new Vector2(.5f, height));
        player.WaitFor(() => manager.CalibrationState == ARCalibrationState.Calibrated, "the performers");
        player.Step(60);
        // Where the performer stands is turned back into a place on the screen, measured like the
        // touch: .3 is .3 of the height.
        var place = manager.Camera.WorldToViewport(SceneObject.FindAny<ActorInfomation>()!.Transform.Position);
        Assert.Equal(.5f, place.X, .05f);
        Assert.Equal(height, place.Y, .05f);
    }
}
