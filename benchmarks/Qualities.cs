/*
 * Measures one furnished scene at each level of quality and then with one post effect at a time.
 * Furnish builds the room, the performer and the UI once and returns the camera, which Run then
 * gives its rendering controller and, in turn, the profiles. The scene stays the same throughout,
 * so differences between the results come from the settings.
 */
using System.Numerics;
using Brevant;
using Brevant.Share;
using Engine;
using LocalServers;
using PostProcess;
using Rendering;

namespace Benchmarks;

/// <summary>A performer in a furnished room behind a full screen of UI, at each level of quality; then what each effect costs there.</summary>
static class Qualities
{
    /// <summary>
    /// Each entry switches on a single effect in a profile that Run has just made. A new effect
    /// needs only a line here.
    /// </summary>
    static readonly (string Name, Action<Profile> SwitchOn)[] Effects =
    [
        ("bloom", profile => profile.Bloom.isEnable = true),
        ("colour table", profile => profile.LutCc.isEnable = true),
        ("vignette", profile => profile.Vignette.isEnable = true),
        ("one colour", profile => profile.Color.isEnable = true),
        ("corners", profile => profile.QuadColor.isEnable = true),
        ("colour shift", profile => profile.ChromaticAberration.isEnable = true),
        ("baked shadow", profile => profile.ScreenSpaceBakedShadow.isEnable = true),
        ("blur", profile => profile.Blur.isEnable = true),
        ("blur by depth", profile => (profile.Blur.isEnable, profile.Blur.ApplyMode) = (true, Blur.ApplyModes.Depth)),
        ("corners' shade", profile => profile.SSAO.isEnable = true),
    ];

    public static void Run()
    {
        using var stage = new Stage(EngineMode.OffScreen, Path.Combine(ServerSettings.FindContent(), "built_in"));
        var camera = Furnish();
        camera.Object.Add<RenderingController>();
        // The level set last is still the setting when the effects below call ApplyQualitySetting,
        // so the order of this loop matters to them.
        foreach (var quality in Enum.GetValues<GraphicsSettings.Quality>().Reverse())
        {
            Rendering.Settings.SetQuality(quality);
            stage.Measure(
                $"a room with a performer, {quality}{(quality == GraphicsSettings.Quality.Low ? " (at most 33 ms)" : "")}"
            );
        }
        foreach (var (name, switchOn) in Effects)
        {
            // A new profile for each effect keeps the one before out of the result. The quality is
            // applied first so that switchOn has the last word.
            var profile = new Profile();
            profile.ApplyQualitySetting();
            switchOn(profile);
            camera.ApplyPostEffect(profile);
            stage.Measure($"VeryHigh with {name}");
            camera.RemovePostEffect();
            // A frame without the effect, outside the measurement, before the next one is applied.
            stage.Host.Step();
        }
    }

    static Camera Furnish()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 1.2f, -3.5f);
        // The camera looks along +Z and slightly down, so the sofa, lamp and tree stand behind the
        // performer at the origin.
        camera.Transform.LookAt(new Vector3(0, 0.8f, 0));
        camera.FieldOfView = 45;
        var sun = new SceneObject("sun").Add<Light>();
        sun.Transform.LocalAngles = new Vector3(50, 30, 0);
        sun.CastsShadow = true;
        Drawing.Sun = sun;
        foreach (
            var (thing, x, z) in new[]
            {
                ("floor", 0f, 0f),
                ("sofa", -1.2f, 1.5f),
                ("lamp", 1.3f, 1.5f),
                ("tree", 2f, 3f),
            }
        )
            BuiltIn.Load<SceneObject>("Things/" + thing)!.Copy().Transform.Position = new Vector3(x, 0, z);
        // ModelName holds several names with colons between them, and Build gets them as an array.
        ModelCombine.Build(
            CharacterData.Load().Get(1)!.ModelName.Split(':'),
            new SceneObject("performer").Transform,
            true,
            true
        );
        // Content that is missing ends here in an exception, as the result is used without a check
        // for null.
        BuiltIn
            .Load<SceneObject>("UI/Samples/Widgets")!
            .Copy(new SceneObject("screen", null, withBox: true).Add<Canvas>().Object);
        return camera;
    }
}
