/*
 * Collects the distinct, non-empty image paths of the postcards and loads each through
 * ResourceManager and through WebRequestImage.
 */
using Brevant;
using Quorix;

namespace Tests.Game.Assets;

/// <summary>Pictures that lie on the game's own servers, asked for as screens do.</summary>
public sealed class WebPictureTests : PlayedTests
{
    [Fact]
    public void Every_postcard_has_its_picture()
    {
        player.EnterRoom();
        var paths = player
            .Servers.Game.Master.Postcards.Select(row => row["ImageURL"])
            .Where(path => path != "")
            .Distinct()
            .ToArray();
        var seen = 0;

        // Each path adds two to seen, one for each way. The first way counts only if a picture
        // came, so a missing one lets the wait run out.
        foreach (var path in paths)
        {
            ResourceManager.I.RequestWebImage(path, 1, picture => seen += picture is not null ? 1 : 0, null);
            WebRequestImage.DownloadTexture2D(ResourceManager.I, path, _ => seen++, null);
        }

        player.WaitFor(() => seen == 2 * paths.Length, $"{paths.Length} pictures, each in two ways");
        // With no paths the wait would end at once, 0 being 2 * 0, and prove nothing.
        Assert.NotEmpty(paths);
    }
}
