/*
 * Makes two icons through the profile's screens, one cut from a chosen file and one photographed
 * from the robot, and checks them by their pixels. The file comes from Slopes, where a colour
 * tells its place, so the icon's corners reveal which part was cut out. NewIcon waits for the edit
 * dialog to come back and reads the icon from it.
 */
using Brevant;

namespace Tests.Game.App.Profiles;

/// <summary>What is seen on the pictures that a player makes for his profile.</summary>
[Collection("engine")]
public sealed class PortraitTests
{
    [Fact]
    public void They_show_what_was_below_the_square()
    {
        using var player = new Player(mode: EngineMode.OffScreen);
        player.EnterRoom();
        // Set beforehand, so that the picture is ready when the steps below ask for a file.
        Player.ChooseFile(Slopes());
        player.Follow("ひなた 編集 写真をえらぶ");
        player.Tap("OK");
        player.WaitFor<UIIconPicker>();
        player.Step(30);
        // Moves the picture as far up as it goes, and enlarges it.
        player.Drag(SceneObject.FindAny<UIIconPicker>()!.Box, new Vector2(0, 400), () => { });
        player.Step(30);
        player.PullWithTwo(new Vector2(.5f, .5f), .2f, .4f);
        player.Step(30);
        player.Tap("これにする");
        var icon = NewIcon();
        Color lowLeft = icon.PixelAt(.01f, .01f),
            highRight = icon.PixelAt(.99f, .99f);
        // Enlarging cuts off both sides, so red stays clear of 0 and 1. A square as wide as the
        // picture covers 180 of its 320 rows, so from the bottom green reaches about .56 at most.
        Assert.InRange(lowLeft.R, .03f, .2f);
        Assert.InRange(highRight.R, .8f, .97f);
        Assert.InRange(lowLeft.G, 0, .2f);
        Assert.InRange(highRight.G, .35f, .65f);

        player.Tap("ロボットを撮る");
        player.WaitFor<UICustomViewColorItem>();
        var ground = SceneObject.FindAll<UICustomViewColorItem>()[2];
        player.Tap(ground.Object.GetInChildren<Control>()!);
        player.Step(30);
        player.Tap("撮る");
        icon = NewIcon();
        // The chosen ground has to fill the corner, while the robot hides it in the middle.
        Assert.Equal(ground.Data, icon.PixelAt(.01f, .01f));
        Assert.NotEqual(ground.Data, icon.PixelAt(.5f, .5f));
        player.AssertNoErrors();

        Texture NewIcon()
        {
            // The dialog must be on top and the screens at rest, so that the icon isn't read in
            // the middle of a change.
            player.WaitFor(
                () =>
                    OutGameUIManager.I.UIStacker is { IsBusy: false } screens && screens.Peek() is UIProfileEditDialog,
                "the new picture"
            );
            return (Texture)SceneObject.FindByName("m_NewIcon")!.Get<Picture>()!.Texture!;
        }
    }

    /// <summary>A picture that gets redder to the right and greener upwards, so that a colour tells its place.</summary>
    static Texture Slopes()
    {
        const int width = 180,
            height = 320;
        var pixels = new byte[width * height * 4];
        for (var row = 0; row < height; row++)
        for (var column = 0; column < width; column++)
        {
            // Four bytes a pixel: row 1, column 2 starts at (180 + 2) * 4 = 728. Blue is left at
            // 0.
            var place = (row * width + column) * 4;
            (pixels[place], pixels[place + 1], pixels[place + 3]) = (
                (byte)(255 * column / width),
                (byte)(255 * row / height),
                255
            );
        }
        var picture = Texture.Create(width, height);
        picture.WritePixels(pixels);
        return picture;
    }
}
