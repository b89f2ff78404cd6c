/*
 * Builds the path finder from the files that WaysRecipe makes and tries it on real places, over
 * land and round water.
 */
using Brevant;
using LocalServers;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;

namespace Tests.Content;

public sealed class WaysTests
{
    /// <summary>Over land he goes straight; where the sea lies between, along the coast's roads.</summary>
    [Fact]
    public void Ways_to_far_places_go_round_the_sea()
    {
        // The order matters: the first file holds the roads, the second the squares.
        var files = new WaysRecipe().Files(new ContentFolder(ServerSettings.FindContent())).ToArray();
        var ways = new MapFieldPathCreator(
            DataAsset.Parse<MapFieldData>("squares", files[1].Read()),
            DataAsset.Parse<MapRouteData>("roads", files[0].Read())
        );
        LatLng nagoya = new(35.17, 136.9),
            nagano = new(36.65, 138.18),
            oita = new(33.24, 131.6),
            kochi = new(33.56, 133.53);
        // Exactly the two ends, with no point between them, means a straight way.
        Assert.Equal([nagoya, nagano], ways.CreatePath(nagoya, nagano));
        // Round the bay, not across.
        var bay = ways.CreatePath(new(35.681, 139.767), new(35.6147, 140.1113));
        Assert.All(bay.Zip(bay.Skip(1)), leg => Assert.True(ways.IsStraight(leg.First, leg.Second), $"{leg}"));
        var round = ways.CreatePath(oita, kochi);
        // The way must bend several times without growing into a long list of points, and no
        // single leg may be longer than the direct distance, which would be a leap.
        Assert.InRange(round.Count, 5, 60);
        var straight = MapMathUtil.CalculateDistance(oita, kochi, out _, out _);
        Assert.InRange(
            round.Zip(round.Skip(1), (a, b) => MapMathUtil.CalculateDistance(a, b, out _, out _)).Max(),
            0,
            straight
        );
    }
}
