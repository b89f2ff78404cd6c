/*
 * Makes the area analyser on first use and keeps it fed. The getter catches up on features already
 * among the loader's children; from then on DidCreate sends each new one through the same Analyze.
 */
using Brevant;

public partial class MapTilesLoader
{
    /// <summary>
    /// Null until AreaTypes is first read. DidCreate tests this field and not the property, which
    /// would create the analyser.
    /// </summary>
    MapAreaTypeAnalyzer? m_AreaTypes;

    /// <summary>What lies where on the tiles that are loaded. Nothing is analysed until somebody asks.</summary>
    public IMapAreaTypeAnalyzer AreaTypes
    {
        get
        {
            if (m_AreaTypes is not null)
                return m_AreaTypes;
            m_AreaTypes = new MapAreaTypeAnalyzer(MapScale.X);
            foreach (var child in Object.Children)
                if (child.Get<MapFeature>() is { } feature)
                    Analyze(m_AreaTypes, feature);
            return m_AreaTypes;
        }
    }

    static void Analyze(MapAreaTypeAnalyzer areaTypes, MapFeature feature)
    {
        // Features of other kinds still register their tile, though nothing more.
        areaTypes.RegisterTile(feature.Tile);
        switch (feature.Kind)
        {
            case MapFeatureKind.Segment:
                areaTypes.DidCreateSegment(feature);
                break;
            case MapFeatureKind.Region:
                areaTypes.DidCreateRegion(feature);
                break;
            case MapFeatureKind.AreaWater:
                areaTypes.DidCreateAreaWater(feature);
                break;
        }
    }
}
