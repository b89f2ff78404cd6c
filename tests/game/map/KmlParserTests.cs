using Brevant;

namespace Tests.Game.Maps;

public sealed class KmlParserTests
{
    /// <summary>Two ways from Tokyo to Nagoya share both ends; the one along the coast is shorter. A place in one line, and what lies in a folder, are passed over.</summary>
    const string Written = """
        <kml xmlns="http://www.opengis.net/kml/2.2"><Document>
        <Placemark><LineString><coordinates>
        139.767,35.681,0
        138.389,34.972,0
        136.882,35.171,0
        </coordinates></LineString></Placemark>
        <Placemark><LineString><coordinates>
        139.767,35.681,0
        137.970,38.231,0
        136.882,35.171,0
        </coordinates></LineString></Placemark>
        <Placemark><Point><coordinates>141.3,43.0,0</coordinates></Point></Placemark>
        <Placemark><LineString><coordinates>
        130.4,33.5,0
        </coordinates></LineString></Placemark>
        </Document></kml>
        """;

    [Fact]
    public void Ways_that_share_a_point_are_one_net_in_which_the_shortest_is_found()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, Written);
        var nodes = KmlParser.Parse(file);
        File.Delete(file);
        var search = new KmlParser.Dikstra(nodes);

        Assert.Equal([2, 2, 2, 2, 0], nodes.Select(node => node.Link.Count));
        Assert.Equal([0, 1, 2], search.SearchRoute(0, 2).Select(node => node.Index));
        Assert.Equal([3, 0], search.SearchRoute(3, 0).Select(node => node.Index));
        Assert.Empty(search.SearchRoute(0, 4));
    }
}
