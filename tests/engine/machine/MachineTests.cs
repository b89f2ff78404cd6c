/*
 * Checks what the engine keeps on the machine and asks of it: preferences, settings, the device's
 * place, web addresses and the log. Several tests write a file into the engine's data folder or
 * let the engine write it, then call `Open` again, which stands for a new start of the program.
 * `Preferences`, `Settings`, `Location` and `EngineLog` are static, so the engine must exist
 * before they are used here.
 */
namespace Tests.Engine.Machine;

[Collection("engine")]
public sealed class MachineTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Preferences_outlive_the_program_and_a_damaged_file()
    {
        Preferences.Set("name", "ゆき");
        Preferences.Set("volume", 0.25f);
        Preferences.Set("count", -3);
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        // Suspending writes the preferences, so the `Open` below finds them in the file although
        // nobody called `Save`.
        engine.Host.Suspend();
        Preferences.Open(engine.DataFolder);
        Assert.Equal(
            ("ゆき", 0.25f, -3, 7),
            (
                Preferences.Get("name"),
                Preferences.Get("volume", 1f),
                Preferences.Get("count", 0),
                Preferences.Get("gone", 7)
            )
        );
        // The name is a text, so asking for a number gives the fallback 5 and no error.
        Assert.Equal(5, Preferences.Get("name", 5));

        // The JSON breaks off in the middle. Opening it must give empty preferences that can be
        // filled and saved again.
        File.WriteAllText(Path.Combine(engine.DataFolder, "preferences.json"), "{\"name\": ");
        Preferences.Open(engine.DataFolder);
        Assert.False(Preferences.Has("name"));
        Preferences.Set("name", "new");
        Preferences.Save();
        Preferences.Open(engine.DataFolder);
        Assert.Equal("new", Preferences.Get("name"));
    }

    /// <summary>
    /// The first row gives latitude, longitude and a third number. "off" makes the search fail and
    /// leaves 0, 0. A latitude of 95 lies beyond 90 and is dropped, so it ends at the same default
    /// place as a file that can't be read.
    /// </summary>
    [Theory]
    [InlineData("""{ "Location": "35.5, 139.25, 12" }""", LocationState.Running, 35.5, 139.25)]
    [InlineData("""{ "Location": "off" }""", LocationState.Failed, 0, 0)]
    [InlineData("""{ "Location": "95, 139" }""", LocationState.Running, 35.68124, 139.76712)]
    [InlineData("not json", LocationState.Running, 35.68124, 139.76712)]
    public void A_setting_names_the_place(string settings, LocationState state, double latitude, double longitude)
    {
        File.WriteAllText(Path.Combine(engine.DataFolder, "settings.json"), settings);
        Settings.Open(engine.DataFolder);
        Location.Join();
        Location.Start(10, 10);
        // `Start` only asks; the answer comes with the next frame.
        Assert.Equal(LocationState.Starting, Location.State);
        engine.Step();
        Assert.Equal((state, latitude, longitude), (Location.State, Location.Last.Latitude, Location.Last.Longitude));
    }

    /// <summary>
    /// The scheme decides: https opens, while `file`, `javascript` and a path without any scheme
    /// give false.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/a?b=c", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/usr/bin/env", false)]
    public void Only_web_addresses_open(string address, bool opens) => Assert.Equal(opens, Device.Open(address));

    [Fact]
    public void A_subscriber_of_the_log_may_log_and_fail()
    {
        List<string> heard = [];
        Action<LogKind, string, string> subscriber = (_, text, details) =>
        {
            heard.Add(text + details);
            // Logging from within a subscriber must not call that subscriber again, or this would
            // never end. "heard it" is therefore missing from the expected list.
            EngineLog.Write(LogKind.Info, "heard it");
            // The error must neither reach the one who writes to the log nor cost the subscriber
            // its place: "two" is still heard.
            throw new InvalidOperationException();
        };
        EngineLog.Written += subscriber;
        var place = new SceneObject("child", new SceneObject("root"));
        EngineLog.Write(LogKind.Info, "one", about: place);
        EngineLog.Write(LogKind.Info, "two");
        EngineLog.Written -= subscriber;
        Assert.Equal(["one (root/child)", "two"], heard);
    }
}
