/*
 * Runs a whole host off screen and leads it through minimising, restoring and quitting with events
 * pushed into SDL's queue. The watcher pushes the first event in its first frame and the next from
 * within each answer, until the quit event makes `Run` return 0. What it was told gathers in a
 * static list, which the test empties first. The temporary folder holds the saved data, so a
 * second host can read what the first one wrote.
 */
using SDL;
using static SDL.SDL3;

namespace Tests.Engine.Host;

/// <summary>Events that the system sends to a window, tried without a display.</summary>
[Collection("engine")]
public sealed unsafe class WindowTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("window").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static void Push(SDL_EventType type)
    {
        var happened = new SDL_Event { type = (uint)type };
        // SDL copies the event into its queue, so a pointer to a local variable is enough.
        SDL_PushEvent(&happened);
    }

    /// <summary>Minimises the window, and closes it when it is back.</summary>
    sealed class Watcher : Component, ISuspendable, IQuitting
    {
        public static readonly List<string> Told = [];
        double left;

        protected override void OnFirstFrame() => Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);

        public void OnSuspended(bool suspended)
        {
            // `left` holds the time of the last call. Coming back reads "back later" only if
            // `RealTime` has moved on since "away", so a clock that stood still would be noticed.
            Told.Add(
                suspended ? "away"
                : Clock.RealTime > left ? "back later"
                : "back at once"
            );
            left = Clock.RealTime;
            Push(suspended ? SDL_EventType.SDL_EVENT_WINDOW_RESTORED : SDL_EventType.SDL_EVENT_QUIT);
        }

        public void OnQuitting()
        {
            Told.Add("quitting");
            // Set at the very end and without a call to save, so the value lasts only if the host
            // writes the preferences after this call.
            Preferences.Set("last word", "saved");
        }
    }

    EngineHost Start() =>
        new(
            new EngineOptions
            {
                Mode = EngineMode.OffScreen,
                Width = 64,
                Height = 64,
                DataFolder = folder,
                ContentFolder = folder,
            }
        );

    [Fact]
    public void Minimised_and_closed_everything_is_told_and_saved()
    {
        Watcher.Told.Clear();
        using (var host = Start())
        {
            new SceneObject("watcher").Add<Watcher>();
            Assert.Equal(0, host.Run());
        }
        Assert.Equal(["away", "back later", "quitting"], Watcher.Told);
        // The first host is disposed by now, and the new one opens the same folder, so "saved"
        // must come from the disk.
        using (Start())
            Assert.Equal("saved", Preferences.Get("last word"));
    }
}
