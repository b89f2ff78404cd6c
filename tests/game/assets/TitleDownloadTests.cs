/*
 * Tests the list of assets fetched ahead of play and the TitleDownloader that works through it.
 * The first test needs no server, and the second enters with a Player and waits until the download
 * reports its end.
 */
using Brevant;

namespace Tests.Game.Assets;

/// <summary>A new player's first download, with the game's own list and content.</summary>
[Collection("engine")]
public sealed class TitleDownloadTests
{
    [Fact]
    public void A_list_is_sorted_by_kinds()
    {
        var list = new PreDownloadList();
        list.Set(["Audio/BGM/BGM_3", "Audio/SE/SE_12", "Atlas/Map/Map", "Live/Stage/x"]);

        // The kind is read from the path and the id from the end of the name: "BGM_3" gives 3. No
        // path gives the -1 in front.
        Assert.Equal([-1, 3], list.BgmIds);
        Assert.Equal([12], list.SeIds);
        Assert.Equal([AtlasType.Map], list.AtlasTypes);
        Assert.Equal(["Live/Stage/x"], list.AssetPaths);
    }

    [Fact]
    public void Everything_on_the_list_is_fetched_and_the_downloader_goes()
    {
        using var player = new Player();
        player.EnterRoom();
        var isComplete = false;
        SceneObject downloads = new("Downloads");
        downloads.Add<TitleDownloader>().Setup(null, () => isComplete = true);
        player.WaitFor(() => isComplete, "the end of the download");
        // The component removes itself, which may take effect only in a later frame.
        player.Step(2);
        Assert.Null(downloads.Get<TitleDownloader>());
        // A size of 0 means that nothing of these bundles is left to fetch.
        Assert.Equal(
            0,
            AppAssetBundleLoader.GetPreDownloadSize(["Audio/BGM/BGM_0000000019", "Atlas/MapBattle/MapBattle"])
        );
        // On the way into the town nobody is asked again.
        const long worthAQuestion = 2 * 1024 * 1024;
        // What the map still wants must stay within 2,097,152 bytes.
        Assert.InRange(AppAssetBundleLoader.GetPreDownloadSize(new MapScene().PreDownloadList()), 0, worthAQuestion);
        player.AssertNoErrors();
    }
}
