/*
 * Follows the player's room into AR: the camera is refused, then allowed, the room is put down,
 * turned, enlarged, moved, put down again and left. Ask taps "AR" and confirms the expected texts
 * in turn, Answer sets what the permission request will get, and PutDown touches the floor once it
 * is found. Whether a gesture worked is judged by Edge, which tells where a side of the floor
 * appears across the screen.
 */
using Brevant;

namespace Tests.Game.App.Ar;

[Collection("engine")]
public class RoomARTests
{
    [Fact]
    public void The_players_room_stands_on_his_desk_once_the_camera_is_allowed()
    {
        const string reason = "いまいる場所をうつすために、カメラを使います。";
        using var player = new Player();
        player.EnterRoom();
        player.Follow("おへや #gear");
        Answer("denied");
        Ask(reason, "カメラが使えませんでした。");
        // After a refusal he learns where he can still allow it.
        Ask(reason, reason);
        player.WaitFor(() => player.Sees("設定をひらきますか？"), "the way to the settings");
        // Declining leaves him in the editor, where "AR" can be tapped again.
        player.Tap("いいえ");
        Answer("granted");
        Ask(reason);
        PutDown();
        player.AssertScreen("room-ar");
        // The low X side has to appear in the right half and the high X side in the left, which is
        // the view from the front.
        Assert.InRange(Edge(-1), .5f, .95f);
        Assert.InRange(Edge(1), .05f, .5f);
        var edge = Edge();
        player.Pull(new Vector2(.4f, .3f), new Vector2(.3f, 0), frames: 5);
        player.WaitFor(() => !player.Sees("指一本でまわり"), "the room without the hint");
        Assert.NotEqual(edge, Edge());
        // Edge() means side -1, so this is the floor's width on the screen. The fingers then go
        // from .2 to .4 apart, and more than 1.2 times the width is asked for.
        var width = Math.Abs(Edge(1) - Edge());
        player.PullWithTwo(new Vector2(.5f, .4f), .2f, .4f);
        player.Step(30);
        Assert.True(Math.Abs(Edge(1) - Edge()) > 1.2f * width, "fingers that go apart make it larger");
        edge = Edge();
        player.PullWithTwo(new Vector2(.5f, .4f), .3f, .3f, new Vector2(.1f, 0));
        player.Step(30);
        Assert.True(Edge() > edge + .02f, "it goes with two fingers");
        player.TapNamed("restart");
        player.WaitFor(() => player.Sees("端末を、ゆっくり"), "the search for another place");
        PutDown();
        player.TapNamed("back");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        Assert.True(MyRoomCameraManager.I.MainCamera.Enabled, "the room isn't seen any more");
        player.AssertNoErrors();

        // Where the floor ends on this side, as the player sees it from its front.
        static float Edge(int side = -1)
        {
            var floor = MyRoomFloorManager.I;
            // With a centre at X 0 and a width of 8, side -1 gives -4 and side 1 gives 4.
            var edge = floor.GetFloorCenterXZ() + new Vector3(side * floor.GetFloorSize().X / 2, 0, 0);
            return SceneObject.FindAny<ARManager>()!.Camera.WorldToViewport(edge).X;
        }

        void Ask(params string[] answers)
        {
            player.Tap("AR");
            foreach (var words in answers)
            {
                player.WaitFor(() => player.Sees(words), words);
                player.Tap("OK");
                // The answered dialog needs time to go: when the same text is expected twice, the
                // old one would otherwise pass for the new one.
                player.Step(30);
            }
        }

        void PutDown()
        {
            player.WaitFor(() => player.Sees("ゆかをタップしてください"), "the floor");
            player.Touch(new Vector2(.5f, .35f));
            player.WaitFor(() => player.Sees("指一本でまわり"), "the room");
        }

        static void Answer(string permissions)
        {
            // With two dollar signs a value needs double braces, so the single ones stay part of
            // the JSON. The file has to be opened again for the new answer to count.
            File.WriteAllText(
                Path.Combine(Device.DataFolder, "settings.json"),
                $$"""{ "Permissions": "{{permissions}}" }"""
            );
            Settings.Open(Device.DataFolder);
        }
    }
}
