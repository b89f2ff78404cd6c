/*
 * Checks how asset bundles are fetched, cached, verified and released, against a server in the
 * same process. Open starts the loader and fetches the manifest of the content served last; Close
 * aborts it, and a later Open finds the cache folder still filled. The tests look into that
 * folder, damage files in it, and make chosen requests fail through the world's troubles.
 */
using Brevant;
using Brevant.Net;
using Quorix.AssetBundles;
using Quorix.FileDownload;

namespace Tests.Game.Assets;

[Collection("engine")]
public sealed class BundleLoaderTests : IDisposable
{
    readonly AssetWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Reads the base address and the hash at the time of the call, so after another Serve it opens
    /// the new content.
    /// </summary>
    void Open(Action<AssetBundleLoaderConfig>? configure = null)
    {
        AppAssetBundleLoader.Initialize(ServerSetting.AssetBaseUrl, configure);
        Assert.True(world.Finish(AppAssetBundleLoader.LoadManifest(world.ManifestHash)).IsSucceeded);
    }

    void Close() => world.Finish(AppAssetBundleLoader.Abort());

    public sealed class Shelf : DataAsset
    {
        public TextAsset Book = null!;
        public TextAsset[] Others = [];
    }

    /// <summary>
    /// The references name text assets by path, which makes their bundles dependencies of the
    /// shelf's.
    /// </summary>
    const string ShelfFile = """{ "$type": "Shelf", "Book": "Books/Long", "Others": ["Books/Short"] }""";

    [Fact]
    public void An_asset_comes_with_what_it_needs_and_from_the_cache_the_next_time()
    {
        world
            .Write("Room/Shelf.json", ShelfFile)
            .Write("Books/Long.txt", 200_000, 1)
            .Write("Books/Short.txt", "short")
            .Write("Other.txt", "other")
            .Serve();
        Open();
        Assert.Equal(
            ["books/long.ab", "books/short.ab"],
            AssetBundleLoader.Impl!.GetManifest()!.GetAllDependencies("room/shelf.ab")
        );
        var shelf = world.Finish(AppAssetBundleLoader.Load<Shelf>("Room/Shelf")).Value;
        Assert.Equal("short", shelf.Others[0].Text);
        Assert.True(shelf.Book.Text.Length > 200_000);
        Close();

        // Taken after the first round: if the count stays the same, the manifest and the three
        // bundles came from the cache.
        var downloads = Diagnostics.GetTotalDownloadCount();
        Open();
        Assert.Equal("short", world.Finish(AppAssetBundleLoader.Load<Shelf>("Room/Shelf")).Value.Others[0].Text);
        Assert.Equal(downloads, Diagnostics.GetTotalDownloadCount());
        Assert.Equal(0, AppAssetBundleLoader.GetPreDownloadSize(["Room/Shelf"]));
        Close();

        // The new text must be fetched although an older copy is cached, and that copy must be
        // gone afterwards.
        world.Write("Books/Short.txt", "changed").Serve();
        Open();
        Assert.Equal("changed", world.Finish(AppAssetBundleLoader.Load<Shelf>("Room/Shelf")).Value.Others[0].Text);
        Assert.Single(Directory.GetFiles(Path.Combine(world.CacheFolder, "books"), "short*"));
    }

    /// <summary>Cases: a cached file that was damaged, an answer that is damaged once, and one that always is.</summary>
    [Theory]
    [InlineData(true, 0, true)]
    [InlineData(false, 1, true)]
    [InlineData(false, 100, false)]
    public void A_damaged_bundle_is_fetched_once_more_and_never_loaded_unchecked(
        bool damagesCache,
        int damagedAnswers,
        bool loads
    )
    {
        world.Write("Story.txt", 1000, 1).Serve();
        // With no retries of failed downloads, a second fetch can come only from the check of the
        // content.
        Open(config => config.Retry = Retry.None);
        if (damagesCache)
        {
            world.Finish(AppAssetBundleLoader.PreDownload(["Story"]));
            var cached = Directory.GetFiles(world.CacheFolder, "story*").Single();
            var bytes = File.ReadAllBytes(cached);
            // One flipped bit keeps the length, so the size can't reveal the damage.
            bytes[^1] ^= 1;
            File.WriteAllBytes(cached, bytes);
        }
        // 0 leaves the answers sound for the cache case, 1 spoils the first so that the second
        // fetch succeeds, and 100 spoils that one as well.
        world.Trouble($$"""{ "path": "/vq/assets/a/story", "times": {{damagedAnswers}}, "garbled": true }""");
        var story = world.Finish(AppAssetBundleLoader.Load<TextAsset>("Story"));
        Assert.Equal(loads, story.Succeeded);
        if (loads)
            return;
        Assert.IsType<FaildLoadFromFileException>(story.Error);
        // A bundle that failed its check must not stay in the cache for a later load.
        Assert.Empty(Directory.GetFiles(world.CacheFolder, "story*"));
    }

    /// <summary>The manifest's checksum isn't known in advance.</summary>
    [Fact]
    public void A_damaged_manifest_is_fetched_anew_the_next_time()
    {
        world.Write("Story.txt", 1000, 1).Serve();
        Open();
        Close();
        var cached = Directory.GetFiles(Path.Combine(world.CacheFolder, "manifest")).Single();
        var bytes = File.ReadAllBytes(cached);
        bytes[^1] ^= 1;
        File.WriteAllBytes(cached, bytes);
        AppAssetBundleLoader.Initialize(ServerSetting.AssetBaseUrl);
        // The damaged file fails this load; the Open below succeeds only if that copy isn't used
        // again.
        Assert.IsType<FaildLoadFromFileException>(
            world.Finish(AppAssetBundleLoader.LoadManifest(world.ManifestHash)).Error
        );
        Close();
        Open();
    }

    [Theory]
    [InlineData("\"status\": 503")]
    [InlineData("\"cut\": true")]
    public void A_download_that_fails_is_tried_again_as_often_as_the_policy_says(string trouble)
    {
        world.Write("Story.txt", 100_000, 1).Serve();
        // Two retries make three tries, so two failures are survived, while the three set for
        // Other below use them up.
        Open(config => config.Retry = Retry.Auto(2));
        world.Trouble($$"""{ "path": "/vq/assets/a/story", "times": 2, {{trouble}} }""");
        Assert.True(world.Finish(AppAssetBundleLoader.LoadBundle("Story")).Succeeded);
        Assert.Single(Directory.GetFiles(world.CacheFolder, "story*"));
        // Replaces the earlier trouble, as Trouble writes the whole list anew.
        world.Trouble("""{ "path": "/vq/assets/a/other", "times": 3, "status": 503 }""");
        var failed = (AssetBundleDownloadException)world.Finish(AppAssetBundleLoader.LoadBundle("Other")).Error!;
        Assert.Equal((2, 30503, true), (failed.ErrorCode, failed.SubErrorCode, failed.IsRetryable));
    }

    [Fact]
    public void A_bundle_stays_loaded_as_long_as_somebody_holds_it()
    {
        world
            .Write("Room/Shelf.json", ShelfFile)
            .Write("Books/Long.txt", "long")
            .Write("Books/Short.txt", "short")
            .Serve();
        Open();
        var shelf = world.Finish(AppAssetBundleLoader.LoadBundle("Room/Shelf")).Value;
        var book = world.Finish(AppAssetBundleLoader.LoadBundle("Books/Long")).Value;
        var again = world.Finish(AppAssetBundleLoader.LoadBundle("Room/Shelf")).Value;
        var text = (TextAsset)book.LoadAsset("long", typeof(TextAsset))!;
        // Releasing the same handle twice counts once, so again still holds the shelf. The 2 below
        // are the shelf and Books/Long; Books/Short, loaded only because the shelf needs it, isn't
        // counted.
        shelf.Release(unloadAll: true);
        shelf.Release(unloadAll: true);
        world.Step();
        Assert.Equal(2, AssetBundleLoader.GetLoadeds());
        Assert.True(again.CheckAssetBundle());

        again.Release();
        world.Step();
        Assert.Equal((1, false), (AssetBundleLoader.GetLoadeds(), again.CheckAssetBundle()));
        Assert.True(book.CheckAssetBundle());
        // A released handle answers null instead of throwing.
        Assert.Null(again.LoadAsset("shelf"));
        book.Release(unloadAll: true);
        world.Step();
        // unloadAll also destroys the assets that came from the bundle, so the text is gone.
        Assert.Equal((0, false), (AssetBundleLoader.GetLoadeds(), text.Exists()));
    }

    [Fact]
    public void Without_a_manifest_a_bundle_fails_and_an_abort_fails_what_waits()
    {
        world.Write("Story.txt", "text").Serve();
        AppAssetBundleLoader.Initialize(ServerSetting.AssetBaseUrl);
        // The error is there without a step, since the load is refused before any request.
        Assert.IsType<NoManifestException>(AppAssetBundleLoader.LoadBundle("Story").Error);
        Open();
        // The delay keeps the request open, so that Close finds it waiting.
        world.Trouble("""{ "path": "/vq/assets/a/story", "late": 100000 }""");
        var waiting = AppAssetBundleLoader.LoadBundle("Story");
        world.Step(3);
        Close();
        Assert.IsType<AbortLoadingException>(waiting.Error);
        // With no loader the count is -1, unlike the 0 of a loader that holds nothing.
        Assert.Equal((false, -1), (AssetBundleLoader.Initialized, AssetBundleLoader.GetLoadeds()));
    }
}
