using Brevant;
using Brevant.Live;
using Brevant.Share;
using Tests.Game.LiveGames;

namespace Tests.Game.Live;

[Collection("engine")]
public sealed class StageInRoomTests : IDisposable
{
    readonly Player player = new();

    /// Where he taps the floor of his room, the performers stand; and then again on their stage.
    [Fact]
    public void The_performers_come_into_his_room()
    {
        Recording.Watch(player, "ToyBox ToyBox");
        player.WaitFor(() => player.Sees("おもちゃばこ"), "the first song");
        player.TapNamed("crown");
        player.AssertReads<UILiveCheerRanking>("応援ランキング", "1 そうた 400pt", "- ひなた 0pt");
        player.Press(Key.Escape);
        player.WaitFor(() => !player.Sees("応援ランキング"), "the stage");

        player.TapNamed("ar");
        player.Tap("OK");
        player.WaitFor(() => player.Sees("許可しない"), "the system's question");
        player.Step(30);
        player.TryTap("許可");
        PutAt(.3f);
        player.TapNamed("restart");
        PutAt(.4f);
        player.TapNamed("ar");
        player.WaitFor(() => SceneObject.FindAny<ARManager>() is null, "their stage");
        player.AssertNoErrors();

        void PutAt(float height)
        {
            player.WaitFor(() => player.Sees("ゆかをタップ"), "the floor");
            var manager = SceneObject.FindAny<ARManager>()!;
            player.Touch(new Vector2(.5f, height));
            player.WaitFor(() => manager.CalibrationState == ARCalibrationState.Calibrated, "the performers");
            player.Step(60);
            var place = manager.Camera.WorldToViewport(SceneObject.FindAny<ActorInfomation>()!.Transform.Position);
            Assert.Equal(.5f, place.X, .05f);
            Assert.Equal(height, place.Y, .05f);
        }
    }

    public void Dispose() => player.Dispose();
}
