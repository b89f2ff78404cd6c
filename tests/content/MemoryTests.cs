/*
 * Copies two built-in widgets onto a screen canvas in an off-screen engine, destroys them, and
 * checks that neither card memory nor managed objects stay behind. The test calls Show twice: the
 * first round sets the baseline, so that what is loaded once and kept does not count as left over.
 * The second round must end at the same count, and its slider must be collectable.
 */
using System.Runtime.CompilerServices;
using Brevant;
using LocalServers;

namespace Tests.Content;

/// <summary>What is shown and destroyed again leaves nothing behind, neither on the graphics card nor in memory.</summary>
[Collection("engine")]
public sealed class MemoryTests : IDisposable
{
    readonly string dataFolder = Directory.CreateTempSubdirectory("memory").FullName;
    readonly EngineHost host;

    public MemoryTests() =>
        host = new EngineHost(
            GameProgram.Options(
                dataFolder,
                Path.Combine(ServerSettings.FindContent(), "built_in"),
                EngineMode.OffScreen
            )
        );

    public void Dispose()
    {
        // The host goes first, because its data folder is deleted next.
        host.Dispose();
        Directory.Delete(dataFolder, recursive: true);
    }

    [Fact]
    public void Widgets_come_and_go()
    {
        new SceneObject("Camera").Add<Camera>();
        Show();
        var things = Card.ThingCount;
        var gone = Show();
        Assert.Equal(things, Card.ThingCount);
        // The second collection takes what finalizers still held during the first.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(gone.IsAlive);
    }

    /// <summary>
    /// Inlined, the locals here could keep the slider reachable from the caller during the
    /// collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference Show()
    {
        var canvas = new SceneObject("Canvas", withBox: true);
        canvas.Add<Canvas>().Kind = CanvasKind.Screen;
        var shown = BuiltIn.Load<SceneObject>("Widgets/SliderRow")!.Copy(canvas);
        BuiltIn.Load<SceneObject>("Widgets/SunButton")!.Copy(canvas);
        host.Step();
        host.Step();
        canvas.Destroy();
        host.Step();
        host.Step();
        return new WeakReference(shown.GetInChildren<Slider>());
    }
}
