/*
 * Draws small scenes in a studio and checks what the effects, layers and quality levels of the
 * rendering do to them. The effect test takes its cases from the Effects table and compares
 * pictures before, during and after by their average difference. The others look at fitted sizes,
 * at layers of profiles, at two cameras on one picture, and at the render target that controllers
 * share. Quality is a global setting, so a test that draws sets it anew after opening its studio.
 */
using Brevant;
using LocalServers;
using PostProcess;
using Rendering;
using Tests.Engine.Drawing;
using Quality = Rendering.GraphicsSettings.Quality;
using RenderSettings = Rendering.Settings;

namespace Tests.Game.App.Rendering;

[Collection("engine")]
public class PictureTests
{
    /// <summary>
    /// The caller owns the studio and has to dispose it. The settings are initialised when the
    /// studio exists and before a quality is chosen; a test that wants another level sets it
    /// afterwards.
    /// </summary>
    static Studio OpenStudio()
    {
        var studio = new Studio(contentFolder: Path.Combine(ServerSettings.FindContent(), "built_in"));
        RenderSettings.Init();
        RenderSettings.SetQuality(Quality.VeryHigh);
        studio.Camera.Background = new Color(.8f, .6f, .3f);
        return studio;
    }

    /// <summary>
    /// The key is the name of the test case, and the action switches the effect on with values
    /// strong enough to be seen. Blur has two entries, one over the whole picture and one by depth.
    /// A new entry becomes a test case by itself, through Names.
    /// </summary>
    static readonly Dictionary<string, Action<Profile>> Effects = new()
    {
        ["bloom"] = profile =>
            (profile.Bloom.isEnable, profile.Bloom.BloomPower, profile.Bloom.HighLuminance) = (true, 1, .5f),
        ["vignette"] = profile => (profile.Vignette.isEnable, profile.Vignette.Intensity) = (true, .6f),
        ["colour"] = profile => (profile.Color.isEnable, profile.Color.MultiplyColor) = (true, new Color(.5f, 1, 1)),
        ["corners"] = profile =>
            (profile.QuadColor.isEnable, profile.QuadColor.LeftTop, profile.QuadColor.RightTop) = (
                true,
                new Color(0, 0, .5f),
                new Color(0, 0, .5f)
            ),
        ["blur"] = profile => (profile.Blur.isEnable, profile.Blur.DownsampleRate) = (true, 4),
        ["shift"] = profile =>
            (profile.ChromaticAberration.isEnable, profile.ChromaticAberration.Intensity) = (true, 8),
        ["depth"] = profile =>
            (profile.Blur.isEnable, profile.Blur.ApplyMode, profile.Blur.MaxDepth) = (true, Blur.ApplyModes.Depth, 8),
        ["shade"] = profile => (profile.SSAO.isEnable, profile.SSAO.Power, profile.SSAO.Radius) = (true, 8, .1f),
    };

    public static TheoryData<string> Names => new(Effects.Keys);

    /// <summary>The world takes its way through the effects to the screen, and comes back whole when they go.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Each_effect_changes_the_picture_and_leaves_it_as_it_was(string name)
    {
        using var studio = OpenStudio();
        // Two walls that meet in a corner, before a ground.
        (studio.Camera.Orthographic, studio.Camera.FieldOfView, studio.Camera.Far) = (false, 12, 30);
        foreach (var side in new[] { -1, 1 })
        {
            // The blue part is .8 on the left wall and 1 on the right, so the corner between them
            // is visible.
            var wall = studio.AddSheet(
                new Material(Shader.Find("Unlit")) { Color = new Color(.4f, .7f, .9f + side * .1f) },
                size: 1.2f
            );
            // Half a wall is .6 wide and, turned by 45 degrees, covers .6 × .707 = .42 of the
            // width. Set .42 to either side, the inner edges meet at 0. Change the size and this
            // number has to follow.
            wall.Transform.Position = new Vector3(side * .42f, 0, 0);
            wall.Transform.LocalAngles = new Vector3(0, side * 45, 0);
        }
        var plain = studio.Shoot();
        var profile = new Profile();
        profile.ApplyQualitySetting();
        Effects[name](profile);
        studio.Camera.ApplyPostEffect(profile);
        // The first picture after a change of effects is thrown away and the second one measured.
        // The same is done after the effect has been removed.
        studio.Shoot();
        var changed = studio.Shoot();
        // The difference is in steps of a colour byte, averaged over the picture. An effect must
        // reach more than .3 and the restored picture stay below .2, so one that still had the
        // effect on couldn't pass as restored.
        Assert.True(Difference(plain, changed) > .3, $"{name} changes the picture by {Difference(plain, changed)}");
        studio.Camera.RemovePostEffect();
        studio.Shoot();
        Assert.True(Difference(plain, studio.Shoot()) < .2);
    }

    /// <summary>
    /// The smaller of the two ratios decides, and nothing is enlarged. 2400×1080 in 1980×1080 gives
    /// 1980 / 2400 = .825 and a height of 891; 1080×2400 in 1280×720 gives 720 / 2400 = .3 and a
    /// width of 324. 1280×720 fits already and stays.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1980, 1080, 1280, 720)]
    [InlineData(2400, 1080, 1980, 1080, 1980, 891)]
    [InlineData(1080, 2400, 1280, 720, 324, 720)]
    public void Sizes_keep_their_shape(
        int width,
        int height,
        int maxWidth,
        int maxHeight,
        int fitWidth,
        int fitHeight
    ) =>
        Assert.Equal(
            new Resolution(fitWidth, fitHeight),
            RenderingUtility.CalculateResolutionFitAspect(width, height, maxWidth, maxHeight)
        );

    [Fact]
    public void The_newest_layer_that_switches_an_effect_on_counts()
    {
        using var studio = OpenStudio();
        Profile Make(Action<Profile> set)
        {
            var made = new Profile();
            set(made);
            made.ApplyQualitySetting();
            return made;
        }
        var profile = Make(p => p.Bloom.isEnable = true);
        var soft = Make(p => (p.Blur.isEnable, p.Blur.BlurSize) = (true, 1));
        var softer = Make(p => (p.Blur.isEnable, p.Blur.BlurSize) = (true, 2));
        // The same layer is set twice on purpose: further down a single reset has to be enough to
        // take it away.
        profile.SetLayer(soft);
        profile.SetLayer(soft);
        profile.SetLayer(softer);
        // The lowercase isEnable is a profile's own switch, while IsEnable is read here as the
        // result with its layers. Bloom comes from the profile itself, as neither layer has it on,
        // and the blur size 2 from the layer set last.
        Assert.Equal((true, true, 2f), (profile.Bloom.IsEnable, profile.Blur.IsEnable, profile.Blur.BlurSize));
        profile.ResetLayer(softer);
        // With the newest layer gone the one beneath counts again, so the size falls back from 2
        // to 1.
        Assert.Equal(1, profile.Blur.BlurSize);
        profile.ResetLayer(soft);
        Assert.False(profile.Blur.IsEnable);
    }

    /// <summary>On every level of quality, with or without smooth edges: shading needs the depth, but what another camera draws over the picture doesn't.</summary>
    [Theory]
    [InlineData(Quality.VeryHigh)]
    [InlineData(Quality.High)]
    [InlineData(Quality.Middle)]
    public void Cameras_of_one_picture_share_it_though_one_has_effects_that_need_depth(Quality quality)
    {
        using var studio = OpenStudio();
        RenderSettings.SetQuality(quality);
        studio.Camera.Multisampling = true;
        studio.AddSheet(new Material(Shader.Find("Unlit")) { Color = Color.White }, size: .6f).Transform.Position =
            new Vector3(-.5f, 0, 0);
        var profile = new Profile();
        profile.Blur.isEnable = true;
        profile.Blur.ApplyMode = Blur.ApplyModes.Depth;
        profile.Blur.MaxDepth = 5;
        studio.Camera.ApplyPostEffect(profile);
        var second = new SceneObject("second").Add<Camera>();
        // The higher depth draws this camera after the studio's, and clearing nothing keeps what
        // that one has drawn.
        second.Depth = 1;
        second.Clears = ClearKind.Nothing;
        // Layers is a mask of bits: 2 is the bit of layer 1, on which the red sheet is put below.
        second.Layers = 2;
        second.Orthographic = true;
        second.OrthographicSize = 1;
        second.Transform.Position = studio.Camera.Transform.Position;
        second.Object.Add<RenderingController>();
        var over = studio.AddSheet(new Material(Shader.Find("Unlit")) { Color = new Color(1, 0, 0) }, size: .6f);
        over.Transform.Position = new Vector3(.5f, 0, 0);
        over.Object.Layer = 1;
        studio.Step();
        // The view is 2 wide, from -1 to 1, so the white sheet at -.5 lies at a quarter of the
        // picture and the red one at .5 at three quarters.
        Studio.AssertNear(Color.White, studio.ColorAt(.25f), .05f);
        Studio.AssertNear(new Color(1, 0, 0), studio.ColorAt(.75f));
    }

    [Fact]
    public void A_lower_level_draws_fewer_pixels_and_a_higher_one_brings_them_back()
    {
        // The height of this studio matters for the numbers below, so it isn't opened by
        // OpenStudio.
        using var studio = new Studio(600, 1200, Path.Combine(ServerSettings.FindContent(), "built_in"));
        RenderSettings.Init();
        studio.Camera.Multisampling = true;
        var controller = studio.Camera.Object.Add<RenderingController>();
        var second = new SceneObject("second").Add<Camera>();
        second.Depth = 1;
        var shared = second.Object.Add<RenderingController>();
        foreach (
            var (quality, height) in new[] { (Quality.VeryHigh, 1200), (Quality.Low, 540), (Quality.VeryHigh, 1200) }
        )
        {
            // No step is taken between setting the level and the checks: the target must have its
            // new height at once, both controllers must hold the same one, and the scale of the
            // screen must not move.
            RenderSettings.SetQuality(quality);
            Assert.Equal(height, controller.RenderTarget!.Height);
            Assert.Same(controller.RenderTarget, shared.RenderTarget);
            Assert.Equal(1, Screen.Scale);
        }
        var picture = controller.RenderTarget!;
        // The target lives as long as one of its controllers is enabled. Switching off the first
        // must leave it whole, and switching off the second destroys it.
        shared.Enabled = false;
        Assert.False(picture.IsDestroyed);
        controller.Enabled = false;
        Assert.True(picture.IsDestroyed);
    }

    /// <summary>
    /// Bytes are subtracted as ints, so 3 - 5 is -2 and counts as 2 instead of wrapping round.
    /// Pictures (10, 20) and (10, 24) differ by 2 on average.
    /// </summary>
    static double Difference(byte[] a, byte[] b) => a.Zip(b, (x, y) => Math.Abs(x - y)).Average();
}
