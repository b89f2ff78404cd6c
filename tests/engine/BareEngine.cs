using System.Runtime.CompilerServices;
using Desktop;

namespace Tests.Engine;

/// <summary>The engine with neither graphics nor sound, for one test.</summary>
public sealed class BareEngine : IDisposable
{
    /// <summary>The content that the program carries with it.</summary>
    public static readonly string BuiltIn = Path.Combine(global::LocalServers.ServerSettings.FindContent(), "built_in");

    readonly EngineHost host;

    public BareEngine(
        string? contentFolder = null,
        float widestShape = float.PositiveInfinity,
        int width = 540,
        int height = 960
    )
    {
        DataFolder = Directory.CreateTempSubdirectory("engine-test").FullName;
        host = new EngineHost(
            new EngineOptions
            {
                Mode = EngineMode.Bare,
                Width = width,
                Height = height,
                WidestShape = widestShape,
                DataFolder = DataFolder,
                ContentFolder = contentFolder ?? DataFolder,
                Layers = ["Default", "UI"],
                Seed = 1,
            }
        );
    }

    public string DataFolder { get; }
    public EngineHost Host => host;

    public void Step(int frames = 1, float seconds = 1f / 60)
    {
        for (var i = 0; i < frames; i++)
            host.Step(seconds);
    }

    /// <summary>Taps the middle of the control. What lies over it gets the touch.</summary>
    public void Tap(Control control)
    {
        var place = Reach.PlaceOf(control.Box);
        host.Touch(0, TouchPhase.Began, place);
        Step();
        host.Touch(0, TouchPhase.Ended, place);
        Step();
    }

    /// <summary>Steps frames of this length until the condition holds, and lets other threads work in between.</summary>
    public void StepUntil(
        Func<bool> holds,
        float seconds = 1f / 60,
        [CallerArgumentExpression(nameof(holds))] string what = ""
    )
    {
        for (var patience = new Patience(); !holds(); Thread.Sleep(1))
        {
            Assert.False(patience.IsOver, $"it didn't come: {what}");
            Step(1, seconds);
        }
    }

    public void Dispose()
    {
        host.Dispose();
        if (Directory.Exists(DataFolder))
            Directory.Delete(DataFolder, recursive: true);
    }
}
