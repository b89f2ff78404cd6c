/*
 * Checks that colours come out on the screen with the numbers they were given, plain and half
 * clear. Each test sets up a Studio with a blue background, lays sheets or sprites before its
 * camera and reads single places with ColorAt, which draws a frame first. Small tolerances leave
 * room for rounding to bytes.
 */
namespace Tests.Engine.Drawing;

[Collection("engine")]
public class ColorTests
{
    static readonly Color Orange = new(.9f, .5f, .1f),
        Blue = new(.2f, .3f, .8f);

    /// <summary>Pictures hold sRGB numbers and blend in them, whichever way the camera's picture takes to the screen.</summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    [InlineData(true, true, true)]
    public void Colors_reach_the_screen_as_they_were(bool hdr, bool multisampling, bool effect)
    {
        using var studio = new Studio();
        studio.Camera.Hdr = hdr;
        studio.Camera.Multisampling = multisampling;
        studio.Camera.Background = Blue;
        if (effect)
            studio.Camera.Object.Add<LazyEffect>();
        var unlit = Shader.Find("Unlit");
        var solid = studio.AddSheet(new Material(unlit) { Color = Orange });
        // The camera sees x from -1 to 1 and a sheet is 2 wide, so this one fills the left half
        // and the next the right. The places .25 and .75 are the middles of the halves.
        solid.Transform.Position = new Vector3(-1, 0, 0);
        var clear = studio.AddSheet(new Material(unlit) { Color = Orange.WithAlpha(.5f), Queue = 3000 });
        clear.Transform.Position = new Vector3(1, 0, 0);
        Studio.AssertNear(Orange, studio.ColorAt(.25f), 2.5f / 255);
        // Blending in sRGB numbers gives red (.2 + .9) / 2 = .55; blending in linear ones would
        // come out brighter.
        Studio.AssertNear(Color.Lerp(Blue, Orange, .5f), studio.ColorAt(.75f), 2.5f / 255);
    }

    /// <summary>Drawings are kept with multiplied alpha, pictures without: both must look the same over any ground.</summary>
    [Fact]
    public void Half_clear_sprites_blend_once()
    {
        using var studio = new Studio();
        studio.Camera.Background = Blue;
        var svg =
            "<svg xmlns='http://www.w3.org/2000/svg' width='200' height='200'><rect width='200' height='200' fill='#E6801A' opacity='0.5'/></svg>";
        File.WriteAllText(Path.Combine(studio.Folder, "drawn.svg"), svg);
        var texture = Texture.Create(1, 1);
        // The same colour as in the drawing, with alpha 128 of 255 for its opacity of 0.5.
        texture.WritePixels([0xE6, 0x80, 0x1A, 128]);
        File.WriteAllBytes(Path.Combine(studio.Folder, "picture.png"), texture.ToPng());
        var shown = new SceneObject("sprite").Add<SpriteRenderer>();
        shown.Transform.LocalScale = new Vector3(4);
        foreach (var name in new[] { "drawn", "picture" })
        {
            shown.Sprite = BuiltIn.Load<Sprite>(name);
            // The picture is one pixel wide and the drawing 200, so it needs a far larger scale to
            // cover the middle.
            shown.Transform.LocalScale = new Vector3(name == "drawn" ? 4 : 400);
            // Red must be about .55. Were alpha multiplied in twice, it would be .2 * .5 + .9 *
            // .25, about .33.
            Studio.AssertNear(
                Color.Lerp(Blue, new Color(0xE6 / 255f, 0x80 / 255f, 0x1A / 255f), .5f),
                studio.ColorAt(),
                3f / 255
            );
        }
    }

    /// <summary>An effect that draws nothing, which must leave the picture as it was.</summary>
    sealed class LazyEffect : Component, ICameraEffect
    {
        public void Draw(RenderTexture from, RenderTexture to) { }
    }
}
