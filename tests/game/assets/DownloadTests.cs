/*
 * Runs the game's downloaders against a local server that each test fills through an AssetWorld
 * and then starts with Serve. Create builds a downloader on the "Test" directory, and Request
 * sends one file through it and notes the outcome in arrived, so tests can compare order as well
 * as results. Transfers advance only while the test waits in world.Until or world.Finish, so what
 * is asserted straight after a request shows what was known without the network. The last two
 * tests leave the downloader aside and go through ResourceManager and WebRequestImage.
 */
using Brevant;
using Brevant.Net;
using LocalServers;
using Quorix;
using Quorix.FileDownload;

namespace Tests.Game.Assets;

/// <summary>
/// Classes of one xUnit collection don't run in parallel with each other. These tests need that, as
/// they change static state such as ServerSetting.
/// </summary>
[Collection("engine")]
public sealed class DownloadTests : IDisposable
{
    readonly AssetWorld world = new();
    /// <summary>
    /// Outcomes in the order they were told: a path relative to the cache directory, or the message
    /// of an error. It is shared by all the downloaders of one test.
    /// </summary>
    readonly List<string> arrived = [];

    public void Dispose() => world.Dispose();

    /// <summary>
    /// One transfer at a time and no retry are the defaults, so order and failures can be foretold.
    /// Without a caching function the one from CreateDefault stays.
    /// </summary>
    FileDownloader Create(int concurrency = 1, int autoRetry = 0, Func<CachingStrategy>? caching = null)
    {
        var config = FileDownloaderConfig.CreateDefault(false);
        config.Directory = "Test";
        config.Concurrency = concurrency;
        config.AutoRetry = autoRetry;
        config.Caching = caching ?? config.Caching;
        return new FileDownloader(config);
    }

    /// <summary>
    /// File and version name the cache entry, while the URL depends on the file alone, so the same
    /// address can be asked for under another version.
    /// </summary>
    DownloadRequestContext Request(
        FileDownloader downloader,
        string file,
        Priority priority = Priority.Normal,
        string version = "1"
    )
    {
        var context = downloader.Request($"{ServerSetting.AssetBaseUrl}a/{file}.ab", file, version, (int)priority);
        context.Observe(
            (path, error) => arrived.Add(error?.Message ?? Path.GetRelativePath(downloader.cacheDirectoryPath, path))
        );
        return context;
    }

    [Fact]
    public void The_urgent_come_first_and_who_wants_the_same_shares_it()
    {
        foreach (var file in (string[])["a", "b", "c", "d/e"])
            world.Write(file + ".txt", file);
        // The files must be written before this call, as it comes last in each test's setup.
        world.Serve();
        var downloader = Create();
        Request(downloader, "a");
        Request(downloader, "b");
        Request(downloader, "c", Priority.Low);
        Request(downloader, "d/e", Priority.High);
        // This joins the waiting request for "c" instead of starting its own: it lifts that one
        // from Low to High, and both observers are told "c.1", although version 2 was asked for
        // here.
        Request(downloader, "c", Priority.High, version: "2");
        world.Until(() => arrived.Count == 5);
        Assert.Equal(["c.1", "c.1", "d/e.1", "a.1", "b.1"], arrived);
        // No step of the world lies between request and check, so a stored file must succeed at
        // once.
        Assert.True(Request(downloader, "a").IsSucceeded);
        world.Finish(Request(downloader, "a", version: "2"));
        // Version 2 of "a" has taken the place of "a.1". "d/e.1" is missing only because GetFiles
        // doesn't look into subdirectories.
        Assert.Equal(
            [".nomedia", "a.2", "b.1", "c.1"],
            Directory.GetFiles(downloader.cacheDirectoryPath).Select(Path.GetFileName).Order()
        );
    }

    [Fact]
    public void Failures_are_counted_retried_and_told()
    {
        world.Write("a.txt", "a").Serve();
        // Two answers of 500 and two retries: the third attempt gets the file. With autoRetry 1
        // the request would fail.
        world.Trouble("""{ "path": "/vq/assets/a/a.ab", "times": 2, "status": 500 }""");
        Assert.True(world.Finish(Request(Create(autoRetry: 2), "a")).IsSucceeded);
        var downloader = Create();
        var error = (WebRequestException)world.Finish(Request(downloader, "missing")).Error!;
        Assert.Equal((404, "missing"), (error.SubErrorCode, error.RelativeFilePath));
        Assert.IsType<CreateRequestException>(world.Finish(downloader.Request("no address", "x", "1", 0)).Error);
        // The error must be there as soon as Request returns, without Finish: neither file nor
        // version may lead out of the cache directory.
        Assert.IsType<CreateRequestException>(Request(downloader, "../../outside").Error);
        Assert.IsType<CreateRequestException>(Request(downloader, "x", version: "1/../../outside").Error);

        // The failures above were noted too and would spoil the comparison below.
        arrived.Clear();
        // Version 1 is already stored in the shared directory, so only another version leaves
        // something to abort.
        Request(downloader, "a", version: "2");
        downloader.Abort();
        Assert.Equal(["Abort Download Request"], arrived);
    }

    [Fact]
    public void A_version_can_stand_in_the_file_itself()
    {
        world.Write("a.txt", "a").Serve();
        string version = new('7', 32);
        var downloader = Create(caching: CachingStrategy.EmbeddedVersionToBody);
        var path = world.Finish(Request(downloader, "a", version: version)).Value;
        Assert.StartsWith(version + "EngineB1", File.ReadAllText(path));
        downloader.Abort();
        // A new downloader on the same directory has to recognise the version from what is stored.
        // The same 32 characters succeed at once, and 32 others leave the request open.
        downloader = Create(caching: CachingStrategy.EmbeddedVersionToBody);
        Assert.True(Request(downloader, "a", version: version).IsSucceeded);
        Assert.False(Request(downloader, "a", version: new string('8', 32)).IsCompleted);
    }

    [Fact]
    public void Pictures_and_films_of_the_web_are_fetched_once_for_each_version()
    {
        world
            .Write("../web/news/1.png", Texture.Create(6, 4).ToPng())
            .Write(
                "../movies/Opening.avi",
                File.ReadAllBytes(Path.Combine(ServerSettings.FindContent(), "built_in", "Movies", "title.avi"))
            )
            .Serve();
        new SceneObject("requests").Add<NetworkManager>();
        var resources = new SceneObject("resources").Add<ResourceManager>();
        var player = new SceneObject("screen").Add<VideoPlayer>();
        // Only the difference counts, since the total may already hold downloads from before.
        var downloads = Diagnostics.GetTotalDownloadCount();
        foreach (var version in (int[])[1, 1, 2])
        {
            // Both results are emptied in each round, or Until would be content with those of the
            // round before.
            Texture? picture = null;
            player.Source = "";
            resources.RequestWebImage("/web/img/news/1.png", version, loaded => picture = loaded, null);
            resources.RequestWebVideo(new Movie { Name = "Opening.avi", Version = 1 }, path => player.Source = path);
            world.Until(() => picture is not null && player.Source != "");
            Assert.Equal((6, 4), (picture!.Width, picture.Height));
        }
        // The picture is fetched for versions 1 and 2, the film once for its version 1, and the
        // second round fetches nothing: 2 + 1 = 3.
        Assert.Equal(3, Diagnostics.GetTotalDownloadCount() - downloads);
        player.Play();
        world.Until(() => player.IsReady);
        Assert.Equal(4, player.Length, 0.01);
        // Who can do without a film asks nobody for help.
        Exception? refusal = null;
        resources.RequestWebVideo(new Movie { Name = "None.avi", Version = 1 }, _ => { }, error => refusal = error);
        world.Until(() => refusal is not null);
    }

    [Fact]
    public void An_address_of_the_image_server_is_stored_without_it()
    {
        ServerSetting.ImageBaseUrl = "http://127.0.0.1:1/images/";
        ServerSetting.ImageHostPrefix = "vq:";
        string full = "http://127.0.0.1:1/images/user-profiles/7.png",
            stored = WebRequestImage.TrimUserIconUrl(full);
        // Trimming replaces everything up to the file name with the prefix, and restoring puts it
        // back. An address that is already full passes through restoring unchanged.
        Assert.Equal(
            ("vq:7.png", full, full),
            (stored, WebRequestImage.RestoreUserIconUrl(stored), WebRequestImage.RestoreUserIconUrl(full))
        );
        // Foreign addresses, other prefixes and empty text come back as they are.
        Assert.Equal(
            ("https://a/b", "", "other:c"),
            (
                WebRequestImage.RestoreUserIconUrl("https://a/b"),
                WebRequestImage.TrimUserIconUrl(""),
                WebRequestImage.TrimUserIconUrl("other:c")
            )
        );
    }
}
