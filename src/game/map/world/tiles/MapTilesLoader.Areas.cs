using Brevant;

public partial class MapTilesLoader
{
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
                    Analyze(feature);
            return m_AreaTypes;
        }
    }

    void Analyze(MapFeature feature)
    {
        m_AreaTypes?.RegisterTile(feature.Tile);
        switch (feature.Kind)
        {
            case MapFeatureKind.Segment:
                m_AreaTypes?.DidCreateSegment(feature);
                break;
            case MapFeatureKind.Region:
                m_AreaTypes?.DidCreateRegion(feature);
                break;
            case MapFeatureKind.AreaWater:
                m_AreaTypes?.DidCreateAreaWater(feature);
                break;
        }
    }
}
