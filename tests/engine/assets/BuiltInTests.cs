/*
 * Checks how BuiltIn shares, frees and loads content, over files that Write puts into the engine's
 * temporary folder, which is its content folder too. A file must be written before the load that
 * is to find it. The first test loads at once and follows one asset until it is freed. The second
 * runs a host of its own over the same folder and mixes loading at once with loading over several
 * frames.
 */
namespace Tests.Engine.Assets;

/// <summary>
/// Tests of one collection don't run side by side, which they must not here, as BuiltIn and Clock
/// are static.
/// </summary>
[Collection("engine")]
public sealed class BuiltInTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    void Write(string file, string text)
    {
        var path = Path.Combine(engine.DataFolder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Fact]
    public void A_loaded_asset_is_shared_until_it_is_freed()
    {
        Write("Texts/first.txt", "いち");
        var first = BuiltIn.Load<TextAsset>("Texts/first")!;
        Assert.Equal(("いち", "first"), (first.Text, first.AssetName));
        // The changed file isn't read while the first asset lives; only after Free does a load
        // give the new text.
        Write("Texts/first.txt", "に");
        Assert.Same(first, BuiltIn.Load<TextAsset>("Texts/first"));
        first.Free();
        Assert.False(first.Exists());
        Assert.Equal("に", BuiltIn.Load<TextAsset>("Texts/first")!.Text);
        Assert.Null(BuiltIn.Load<TextAsset>("Texts/second"));
    }

    /// <summary>The template is so long that loading it takes several frames.</summary>
    [Fact]
    public void Who_cannot_wait_gets_what_is_being_loaded_for_others()
    {
        // This also deletes the folder. Write makes it again, and the Dispose after the test
        // removes it once more.
        engine.Dispose();
        Write(
            "UI/Long.xml",
            $"<Box>{string.Concat(Enumerable.Range(0, 3000).Select(i => $"<Box object=\"{i}\"><Image/></Box>"))}</Box>"
        );
        using var host = new EngineHost(
            new EngineOptions
            {
                Mode = EngineMode.Bare,
                LoadsBeside = true,
                DataFolder = engine.DataFolder,
                ContentFolder = engine.DataFolder,
            }
        );
        Pending<SceneObject> later = BuiltIn.LoadLater<SceneObject>("UI/Long"),
            missing = BuiltIn.LoadLater<SceneObject>("UI/Missing");
        void Wait(Func<bool> holds)
        {
            for (var patience = new Patience(); !holds(); Thread.Sleep(1))
            {
                Assert.False(patience.IsOver, "the templates aren't loaded after a minute");
                host.Step();
            }
        }
        // Goes on after 20 frames at the latest, so that the load at once can meet the long
        // template half done.
        Wait(() => missing.IsDone || Clock.FrameCount > 20);
        var now = BuiltIn.Load<SceneObject>("UI/Long")!;
        Wait(() => later.IsDone && missing.IsDone);
        // Both ways must end in one and the same object, not in two copies.
        Assert.Same(now, later.Result);
        Assert.Equal((3000, "2999"), (now.Children.Count, now.Children[^1].Name));
        // A missing file ends the wait with neither a result nor an error.
        Assert.Equal((null, null), (missing.Result, missing.Error));
    }
}
