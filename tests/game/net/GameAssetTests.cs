/*
 * Checks that the asset paths which live games request in advance exist as bundles, compared in
 * lower case.
 */
using Brevant;
using Brevant.Live;
using Brevant.Net;

namespace Tests.Game.Net;

[Collection("engine")]
public class GameAssetTests
{
    [Fact]
    public void All_that_the_games_of_lives_ask_for_beforehand_is_there()
    {
        using var player = new Player();
        player.EnterRoom();
        var bundles = ResourceManager.I.GetBundleNames()!.ToHashSet();
        // OfType drops games without data; NotEmpty then keeps the check below from passing on
        // nothing.
        var assets = Enum.GetValues<LiveGameType>().Select(ServiceAssetData.Load).OfType<ServiceAssetData>().ToArray();

        Assert.NotEmpty(assets);
        Assert.All(assets.SelectMany(asset => asset.GetAssetPath(0, 1)), path =>
            Assert.Contains(path.ToLowerInvariant(), bundles)
        );
    }
}
