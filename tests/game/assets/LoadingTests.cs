/*
 * Writes one small source of each kind, serves them as bundles and loads them through
 * AppAssetBundleLoader. UseAll is one whole round of loading, checking and releasing, and it must
 * end with no bundle loaded. The test repeats that round and compares the managed memory before
 * and after, so a leak shows even if the loader's own count is right. The loader has to be
 * initialized and given its manifest before the first bundle is asked for.
 */
using Brevant;
using Brevant.Net;
using LocalServers;
using Quorix.AssetBundles;

namespace Tests.Game.Assets;

/// <summary>Loads one asset of each kind by its path, over a connection, as screens do.</summary>
[Collection("engine")]
public sealed class LoadingTests : IDisposable
{
    readonly AssetWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Templates_pictures_models_sounds_and_scenes_arrive_and_leave_nothing_behind()
    {
        world
            .Write("Cards/Card.xml", """<Box><Image object="Face" at="0 0 40 40" Sprite="Pictures/Dot"/></Box>""")
            .Write(
                "Pictures/Dot.svg",
                """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="6"><circle cx="4" cy="3" r="3" fill="#f00"/></svg>"""
            )
            .Write(
                "Things/Seat.glb",
                File.ReadAllBytes(Path.Combine(ServerSettings.FindContent(), "figures", "Things", "sofa.glb"))
            )
            .Write("Noises/Tone.opus", OpusFile.Write(new float[48_000], 1, 32_000))
            .Write(
                "Halls/Hall.xml",
                """<Scene><Transform object="Stage"><Copy of="Things/Seat"/></Transform></Scene>"""
            )
            .Serve();
        AppAssetBundleLoader.Initialize(ServerSetting.AssetBaseUrl);
        Assert.True(world.Finish(AppAssetBundleLoader.LoadManifest(world.ManifestHash)).IsSucceeded);
        // The first rounds fill whatever is created once and kept, so that it doesn't count as a
        // leak in the measurement.
        UseAll();
        UseTenTimes();
        var before = Memory();
        // Ten more rounds may leave 50,000 bytes, which is about 5,000 for each.
        UseTenTimes();
        // What other threads are still busy with is free a moment later.
        Assert.InRange(Enumerable.Range(0, 5).Min(_ => Memory()), 0, before + 50_000);
    }

    void UseTenTimes()
    {
        for (var i = 0; i < 10; i++)
            UseAll();
    }

    long Memory()
    {
        // The first collection finds what has finalizers, the wait lets them run, and the last
        // collection frees what they let go. The step in between gives the engine a frame to drop
        // its own leftovers.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        world.Step();
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    void UseAll()
    {
        var holders = new List<Holder>();
        // Keeps the holder of each bundle for the release at the end. The asset's name in the
        // bundle is the last part of the path in lower case: "Cards/Card" holds "card".
        T Load<T>(string path)
            where T : class
        {
            var holder = world.Finish(AppAssetBundleLoader.LoadBundle(path)).Value;
            holders.Add(holder);
            return world.Finish(holder.LoadAssetAsync<T>(Path.GetFileName(path).ToLowerInvariant())).Value;
        }
        var card = Load<SceneObject>("Cards/Card").Copy();
        // The card names its sprite only by path, so a size of 8 by 6 shows that the picture's
        // bundle came along with it.
        Assert.Equal(new Vector2(8, 6), card.GetInChildren<Image>()!.Sprite!.Rect.Size);
        // Loading the picture by itself must give the same object, not a second copy.
        Assert.Same(Load<Sprite>("Pictures/Dot"), card.GetInChildren<Image>()!.Sprite);
        var seat = Load<SceneObject>("Things/Seat").Copy();
        Assert.NotNull(seat.GetInChildren<MeshRenderer>()!.Mesh);
        // 48,000 samples make one second.
        Assert.Equal(1, Load<AudioClip>("Noises/Tone").Length, 0.01f);

        var hall = world.Finish(AppAssetBundleLoader.LoadBundle("Halls/Hall")).Value;
        holders.Add(hall);
        Assert.True(world.Finish(hall.LoadSceneAsync("Hall", true)).Value);
        world.Until(() => EngineScene.Find("Hall") is { IsLoaded: true });
        Assert.NotNull(SceneObject.FindByName("Stage")!.GetInChildren<MeshRenderer>());

        // Whatever uses the assets goes first, and two steps let that take effect before the
        // bundles are unloaded with all they hold.
        EngineScene.Find("Hall")!.Unload();
        card.Destroy();
        seat.Destroy();
        world.Step(2);
        foreach (var holder in holders)
            holder.Release(unloadAll: true);
        world.Step(2);
        Assert.Equal(0, AssetBundleLoader.GetLoadeds());
    }
}
