using Brevant;

namespace Tests.Game.Assets;

/// A new player's first download, with the game's own list and content.
[Collection("engine")]
public sealed class TitleDownloadTests
{
    [Fact]
    public void Everything_on_the_list_is_fetched_and_the_downloader_goes()
    {
        using var player = new Player();
        player.EnterRoom();
        bool isComplete = false;
        SceneObject downloads = new("Downloads");
        downloads.Add<TitleDownloader>().Setup(null, () => isComplete = true);
        player.Tap("OK");
        player.WaitFor(() => isComplete, "the end of the download");
        player.Step(2);
        Assert.Null(downloads.Get<TitleDownloader>());
        Assert.Equal(0, AppAssetBundleLoader.GetPreDownloadSize(["Audio/BGM/BGM_0000000019", "Atlas/MapBattle/MapBattle"]));
        player.AssertNoErrors();
    }
}
