/*
 * Opens engines with windows of several sizes and a widest shape of 0.75, and checks how wide the
 * picture becomes and where places in the window fall on it.
 */
namespace Tests.Engine.InputOfThePlayer;

[Collection("engine")]
public sealed class WindowShapeTests
{
    /// <summary>`edge` is where the picture's left edge lies, as a share of the window's width.</summary>
    [Theory]
    [InlineData(540, 960, 540, 0)]
    [InlineData(400, 900, 400, 0)]
    [InlineData(1280, 720, 540, 370f / 1280)]
    public void A_wide_window_shows_the_picture_in_its_middle_and_fingers_find_it_there(
        int width,
        int height,
        int picture,
        float edge
    )
    {
        // At 1280 x 720 the picture may be 720 * 0.75 = 540 wide, which leaves (1280 - 540) / 2 =
        // 370 on each side. The other two windows are narrower than 0.75 and are filled.
        using var engine = new BareEngine(widestShape: .75f, width: width, height: height);
        Assert.Equal((picture, height), (Screen.WindowWidth, Screen.WindowHeight));
        Assert.Equal(0, Screen.FromWindow(new Vector2(edge, .5f)).X, 4);
        Assert.Equal(new Vector2(.5f, .3f), Screen.FromWindow(new Vector2(.5f, .3f)));
    }
}
