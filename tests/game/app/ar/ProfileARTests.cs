/*
 * Plays one visit to the AR view of a profile from start to end, off screen: a touch puts the
 * performer on the floor, two fingers move her, and a photo is taken, shared, saved and closed.
 * The steps build on each other, so their order matters. Two local helpers do the measuring: Seen
 * tells where the world's origin lies in the camera's view, and ColorsOf samples three points of a
 * picture.
 */
using Brevant;

namespace Tests.Game.App.Ar;

[Collection("engine")]
public class ProfileARTests
{
    const string Folder = "フォルダー：";

    [Fact]
    public void A_performer_is_put_on_the_floor_photographed_and_left_alone()
    {
        using var player = new Player(mode: EngineMode.OffScreen);
        player.EnterRoom();
        // The permission is settled before AR is opened, so that "OK" leads straight on to the
        // scene.
        File.WriteAllText(Path.Combine(Device.DataFolder, "settings.json"), """{ "Permissions": "granted" }""");
        Settings.Open(Device.DataFolder);
        player.Tap("ひなた");
        player.WaitFor<UIProfileActorItem>();
        player.TapNamed("m_ARButton");
        player.Tap("OK");
        player.WaitFor(Player.IsIn<ProfileARScene>, "the room with AR");
        player.WaitFor(() => SceneObject.FindAny<ARSession>()!.Planes.Count == 1, "the floor");
        player.Touch(new Vector2(.5f, .35f));
        var manager = SceneObject.FindAny<ARManager>()!;
        player.WaitFor(() => manager.CalibrationState == ARCalibrationState.Calibrated, "the performer");
        player.Step(30);
        var (x, y, _) = Seen();
        // The fingers stay .3 apart, so she is moved and not enlarged.
        player.PullWithTwo(new Vector2(.5f, .4f), .3f, .3f, new Vector2(.1f, .1f));
        player.Step(30);
        var (movedX, movedY, distance) = Seen();
        Assert.True(movedX > x && movedY > y, "she goes to the right and away");
        manager.Turn(90);
        // Seen looks at the origin, which a turn on the spot leaves where it was. It rounds to
        // three decimals, so exact equality can hold.
        Assert.Equal((movedX, movedY, distance), Seen());
        // Taken before the share button is touched, to be compared with the saved file further
        // down.
        var seen = Screen.Capture();
        player.Tap(SceneObject.FindAny<UIARShareCamera>()!.Object.GetInChildren<Button>()!);
        player.WaitFor(() => SceneObject.FindAny<UIARShareDialog>() is { IsActive: true }, "the photo");
        player.Step(5);
        player.AssertScreen<UIARShareDialog>("home-ar-photo");
        var shown = SceneObject.FindAny<UIARShareDialog>()!.Object.GetInChildren<Picture>()!.Box.Size;
        Assert.Equal((float)Screen.Height / Screen.Width, shown.Y / shown.X, .01f);
        player.Tap("おくる");
        player.WaitFor(() => player.Sees("フォルダーを開きました"), "word of where it waits");
        player.Tap("OK");
        player.Tap("保存");
        player.WaitFor(() => player.Sees(Folder), "word of where it lies");
        // The path is what follows the label, up to the end of that line.
        var folder = ScreenText.Read().Split(Folder)[1].Split('\n')[0];
        // The folder may hold earlier photos, so the newest one is taken.
        var photo = new DirectoryInfo(folder).GetFiles("*.png").MaxBy(file => file.LastWriteTimeUtc)!;
        var kept = Texture.Decode(File.ReadAllBytes(photo.FullName))!;
        Assert.Equal(ColorsOf(seen), ColorsOf(kept));
        Assert.True(seen.PixelAt(.78f, .04f) != kept.PixelAt(.78f, .04f), "the logo is in the photo");
        photo.Delete();
        player.WaitFor(() => SceneObject.FindAny<UIARShareDialog>() is not { IsActive: true }, "the end of saving");
        player.Press(Key.Escape);
        player.WaitFor(Player.IsIn<MyRoomScene>, "the room");
        player.AssertNoErrors();

        // The colours of the floor, the carpet and the sofa beside her.
        static string ColorsOf(Texture picture) =>
            string.Join(' ', new[] { .05f, .15f, .62f }.Select(height => $"{picture.PixelAt(.05f, height)}"));

        (double, double, double) Seen()
        {
            var place = manager.Camera.WorldToViewport(default);
            return (Math.Round(place.X, 3), Math.Round(place.Y, 3), Math.Round(place.Z, 3));
        }
    }
}
