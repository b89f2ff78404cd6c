/*
 * Checks location, permission, image and device calls of the game against a bare engine on the
 * desktop. xUnit builds a new instance of the class for each test, so each starts its own engine,
 * and the constructor registers the phone classes before a test calls anything. A test writes its
 * settings with Set, makes a call and, where the answer comes by callback, steps the engine until
 * it arrives. Settings, preferences and permissions are reached through static members, so a test
 * must set what it depends on.
 */
using Brevant.DesktopPhone;
using Brevant.Plugins;
using Quorix.Plugins;
using QuorixNative;
using Tests.Engine;

namespace Tests.Game.Platform;

/// <summary>
/// Classes in one xUnit collection do not run in parallel, which matters because the settings and
/// callbacks used here are static.
/// </summary>
[Collection("engine")]
public sealed class FacadeTests : IDisposable
{
    readonly BareEngine engine = new();

    public FacadeTests()
    {
        PhoneClasses.Register();
        PluginCallbackManager.Initialize();
    }

    public void Dispose() => engine.Dispose();

    void Set(string settings)
    {
        // The file must be written before Open is called on its folder. It is replaced as a whole,
        // so a setting that the new text leaves out is gone from it.
        File.WriteAllText(Path.Combine(engine.DataFolder, "settings.json"), settings);
        Settings.Open(engine.DataFolder);
    }

    /// <summary>
    /// At 35 degrees north one degree of latitude is about 110,950 m, while one of longitude
    /// shrinks with the cosine of the latitude to about 91,288 m. One metre of error is allowed.
    /// </summary>
    [Theory]
    [InlineData(35, 139, 35, 139, 0)]
    [InlineData(35, 139, 36, 139, 110950)]
    [InlineData(35, 139, 35, 140, 91288)]
    public void Distances_follow_the_ground(double latA, double lngA, double latB, double lngB, double metres) =>
        Assert.Equal(metres, NativeLocation.CalculateDistance(latA, lngA, latB, lngB), 1.0);

    [Fact]
    public void The_player_walks_along_the_route_that_a_setting_names()
    {
        // The route runs due north for 0.001 degree, about 111 m, so the latitude must rise while
        // the heading stays 0.
        Set("""{ "Location": "35, 139; 35.001, 139", "LocationSpeed": 10, "Permissions": "granted" }""");
        Location.Join();
        NativeLocation.Initialize();
        NativeLocation.Start(1, 1);
        engine.StepUntil(() =>
            NativeLocation.HasInitLocation
            && NativeLocation.LastData.Latitude >= 35
            && NativeLocation.LastData.Timestamp > 0
        );
        engine.Step(60, 0.1f);
        engine.StepUntil(() => NativeLocation.LastData.GpsSpeed == 10);
        // The lower bound shows that the player has left the start, the upper one that it has not
        // passed the end of the route.
        Assert.InRange(Location.Last.Latitude, 35.0001, 35.001);
        Assert.Equal(0, Location.Last.Heading, 0.1f);
        NativeLocation.Stop();
    }

    [Fact]
    public void A_permission_is_asked_once_with_a_reason_after_a_refusal()
    {
        List<string> heard = [];
        void Check(UserAuthType type) =>
            UserAuthorizationManager.CheckPermission(
                type,
                granted => heard.Add(granted ? "yes" : "no"),
                explained =>
                {
                    heard.Add("why");
                    explained.Request();
                    // Cancelling after the request must count for nothing: a second answer would
                    // add an entry to the list compared below.
                    explained.Cancel();
                }
            );

        // This refusal is expected at once, without a step of the engine.
        Check(UserAuthType.LocationAlways);
        Assert.Equal(["no"], heard);
        Set("""{ "Permissions": "denied" }""");
        // This one is held even while the setting denies permissions.
        Assert.True(UserAuthorizationManager.HasPermission(UserAuthType.WriteExternalStrage));
        Check(UserAuthType.Camera);
        engine.StepUntil(() => heard.Count == 2);
        Set("""{ "Permissions": "granted" }""");
        // The camera was refused before, so the reason comes first and the answer after it: "why"
        // and "yes" raise the count from 2 to 4.
        Check(UserAuthType.Camera);
        engine.StepUntil(() => heard.Count == 4);
        // A permission already granted is answered at once and without a reason.
        Check(UserAuthType.Camera);
        Assert.Equal(["no", "no", "why", "yes", "yes"], heard);
        Assert.True(UserAuthorizationManager.HasPermission(UserAuthType.Camera));
        // The grant must still be there after the preferences are opened again from the same
        // folder.
        Preferences.Open(engine.DataFolder);
        Assert.True(UserAuthorizationManager.HasPermission(UserAuthType.Camera));
    }

    [Fact]
    public void A_picture_is_chosen_made_smaller_and_saved()
    {
        var picture = Texture.Create(8, 4);
        picture.WritePixels(new byte[8 * 4 * 4]);
        var file = Quorix.Plugins.ImageUtility.SaveTexture(picture, Path.Combine(engine.DataFolder, "album"));
        Assert.Matches(@"\d{14}\.png$", file);

        // Serializing the path escapes the backslashes it may contain, which would otherwise break
        // the JSON.
        Set($$"""{ "ChosenFile": {{System.Text.Json.JsonSerializer.Serialize(file)}} }""");
        var picker = new SceneObject("Picker").Add<Quorix.Plugins.ImagePicker>();
        Texture? chosen = null;
        var failures = 0;
        picker.Open(4, texture => chosen = texture, () => failures++);
        engine.StepUntil(() => chosen is not null);
        // The limit of 4 applies to the longer side and the proportions are kept, so 8 by 4
        // becomes 4 by 2.
        Assert.Equal((4, 2), (chosen!.Width, chosen.Height));

        Set("{}");
        picker.Open(4, _ => Assert.Fail("nothing was chosen"), () => failures++);
        // Reaching exactly 1 also shows that the first opening, which succeeded, reported no
        // failure.
        engine.StepUntil(() => failures == 1);

        bool? kept = null;
        Quorix.Plugins.ImageUtility.RegisterPhotoLibrary(file, (result, info) =>
            kept = result && Quorix.Plugins.ImageUtility.ExistsImageUri(info!.Uri)
        );
        engine.StepUntil(() => kept is not null);
        Assert.True(kept);
    }

    [Fact]
    public void The_machine_tells_of_itself()
    {
        Assert.Matches(@"^Dalvik/\S+ \(Linux; U; Android 13; .+ Build/.+\)$", NativeUtil.GetDefaultUserAgent());
        Assert.Equal(Device.Version, NativeUtil.GetNativeVersionName());
        Assert.Equal(Device.DataFolder, NativeUtil.GetExternalFilesDir());
        Assert.Equal(Device.Language, NativeUtil.GetLocale().Language);
        Assert.False(NativeUtil.CheckInstallPackage("com.example.other"));
        // A negative battery value on the device must come out as level -1, and any other value
        // must not.
        Assert.Equal(Device.Battery < 0, NativeUtil.GetBatteryLevel().Level == -1);
        NativeUtil.CopyToClipboard("はこにわ");
        engine.StepUntil(() => Device.Clipboard == "はこにわ");
        bool? reviewed = null;
        NativeUtil.RequestStoreReview(false, result => reviewed = result);
        engine.StepUntil(() => reviewed == true);

        List<bool> shown = [];
        StatusBar.OnChangeVisible += shown.Add;
        StatusBar.SetVisible(false);
        StatusBar.SetVisible(true);
        // Both changes must be reported, in the order they were made, even though no step lies
        // between them.
        engine.StepUntil(() => shown.Count == 2);
        Assert.Equal([false, true], shown);
    }
}
