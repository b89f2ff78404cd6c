/*
 * Checks which window of height maps belongs to a place, and that the distant land takes its shape
 * from such maps. The second test makes tiny pictures, prepares the map data, lets DistantView
 * build a mesh and compares its points with the two halves.
 */
using Brevant;
using Quorix.Maps;
using Tests.Engine;

namespace Tests.Game.Maps;

[Collection("engine")]
public class FarLandTests
{
    /// <summary>
    /// Windows are 3 by 3 degrees. Around 45.5 the middle one would be N44 to N47, but it is moved
    /// south to end at N46. The last place lies outside even the nearest window.
    /// </summary>
    [Theory]
    [InlineData(35.5, 139.5, "N34E138-N37E141", true)]
    [InlineData(45.5, 139.5, "N43E138-N46E141", true)]
    [InlineData(46.5, 119.5, "N43E120-N46E123", false)]
    public void The_window_round_a_place_stays_within_the_maps(float latitude, float longitude, string name, bool isIn)
    {
        var chunk = HeightMapData.ResolveChunk(latitude, longitude);
        Assert.Equal((name, isIn), (chunk.ToString(), chunk.Contains(latitude, longitude)));
    }

    /// <summary>The south of the maps is a plateau 1000 metres high, the north a sea.</summary>
    [Fact]
    public void Where_the_server_has_maps_the_far_land_is_theirs()
    {
        using var engine = new BareEngine();
        var map = new HeightMapData
        {
            HeightMap = Picture([3, 232, 0, 255], [0, 0, 0, 255]),
            WaterMap = Picture([0, 0, 0, 255], [255, 0, 0, 255]),
            MinLatLng = new(34, 138),
            MaxLatLng = new(37, 141),
        };
        map.Prepare();
        List<Vector3> points = [];
        DistantView.Shape(new(35.5, 139.5), map).ReadPositions(points);
        // The place is the middle of the window, so Z = 0 is where plateau and sea meet; points
        // close to that line are left out.
        var far = points.Where(point => point.Length() is > 1000 and < 20000 && Math.Abs(point.Z) > 100).ToArray();
        Assert.All(far, point => Assert.Equal(point.Z < 0, point.Y > 100));
    }

    static Texture Picture(params byte[][] rows)
    {
        var made = Texture.Create(1, rows.Length);
        made.WritePixels([.. rows.SelectMany(row => row)]);
        return made;
    }
}
