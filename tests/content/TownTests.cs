/*
 * Counts the triangles of the town's models and holds them to limits. Names come from the .glb
 * files on disk, while Weigh loads the mesh of the same name through BuiltIn.
 */
using LocalServers;
using Tests.Engine;

namespace Tests.Content;

/// <summary>
/// Test classes of one collection do not run at the same time, so only one of them has an engine
/// up.
/// </summary>
[Collection("engine")]
public sealed class TownTests
{
    /// <summary>Hundreds of these models stand before the camera at once.</summary>
    [Fact]
    public void All_that_stands_in_the_country_is_light_and_lighter_from_afar()
    {
        var content = ServerSettings.FindContent();
        using var stage = new BareEngine(Path.Combine(content, "built_in"));
        var weights = Directory
            .GetFiles(Path.Combine(content, "figures/Town"), "*.glb")
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .ToDictionary(name => name, Weigh);
        string[] near = [.. weights.Keys.Where(name => !name.EndsWith("Far"))];
        // Each near model has one twin ending in "Far", so 10 files mean 5 near ones. A twin under
        // another name makes the lookup below throw.
        Assert.Equal(weights.Count, near.Length * 2);
        Assert.All(near, name => Assert.True(weights[name + "Far"] <= weights[name], name));
        Assert.All(near.Where(name => name.StartsWith("Tree")), name =>
            Assert.True(weights[name] <= 180 && weights[name + "Far"] <= 30, name)
        );
        string[] kinds =
        [
            "House",
            "Farm",
            "Flats",
            "ShopFlat",
            "ShopGable",
            "ShopArch",
            "ShopSteps",
            "Office",
            "School",
            "Warehouse",
            "Factory",
            "Temple",
            "Tower",
        ];
        Assert.All(near.Where(name => kinds.Any(name.StartsWith)), name => Assert.True(weights[name] <= 100, name));

        static int Weigh(string name)
        {
            List<int> corners = [];
            BuiltIn.Load<Mesh>($"Town/{name}")!.ReadTriangles(0, corners);
            // Three corners make a triangle.
            return corners.Count / 3;
        }
    }
}
