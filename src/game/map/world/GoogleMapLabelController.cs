/*
 * Turns named buildings, regions and roads into requests for labels. Each public method works out
 * a world position, converts it to a LatLng through the coord it is given, and hands a filled
 * parameter object to m_IconListener. Buildings come with their position, regions get the middle
 * of their outline, and roads get the middle and direction of their longest edge. Nothing is
 * remembered between calls. The listener is set from outside after the component is added, and
 * until then requests end without effect.
 */
namespace Brevant;

/// <summary>Is told of features that have names.</summary>
public interface IGoogleMapLabelListener
{
    void CreateLabel(MapBuildingArgs args, Vector3 pos, IGoogleMapServiceCoord coord);
    void CreateLabel(MapFeatureArgs args, IGoogleMapServiceCoord coord);
    void GenerateSegmentName(MapFeatureArgs args, int zoomLevel, IGoogleMapServiceCoord coord);
}

/// <summary>Asks for a sign with the name of each building, park and wide road.</summary>
public class GoogleMapLabelController : Component, IGoogleMapLabelListener
{
    internal IMapIconListener? m_IconListener;

    public void CreateLabel(MapBuildingArgs args, Vector3 pos, IGoogleMapServiceCoord coord) =>
        Create(args.PlaceId, args.Name, pos, coord, isHouse: true);

    public void CreateLabel(MapFeatureArgs args, IGoogleMapServiceCoord coord)
    {
        if ((MapRegionUsage)args.Usage is MapRegionUsage.AdministrativeArea or MapRegionUsage.Locality)
            return;
        // The first line counts as the outline and the mean of its corners as its middle: (0,0),
        // (4,0), (4,2), (0,2) give (2,1). Corners crowded on one side pull the sign that way. The
        // outline needs at least one point, since Aggregate throws on an empty array.
        var ring = args.Lines[0];
        var middle = ring.Aggregate((a, b) => a + b) / ring.Length;
        Create(args.PlaceId, args.Name, args.Object!.Transform.PointToWorld(new(middle.X, 0, middle.Y)), coord);
    }

    void Create(string placeId, string text, Vector3 pos, IGoogleMapServiceCoord coord, bool isHouse = false) =>
        m_IconListener?.CreateLabel(
            new MapIconManager.CreateStructureLabelParam
            {
                PlaceId = placeId,
                Text = text,
                Pos = pos,
                LatLng = coord.FromVector3ToLatLng(pos, true),
                IsMapFeature = true,
                IsHouse = isHouse,
            }
        );

    /// <summary>Asks for a road's sign. A number alone is no name.</summary>
    public void GenerateSegmentName(MapFeatureArgs args, int zoomLevel, IGoogleMapServiceCoord coord)
    {
        // "12" is skipped while "A12" passes. The last test also binds the line and makes sure
        // that it has two points, which LongestEdge relies on.
        if (
            m_IconListener is null
            || args.Name == ""
            || args.Name.All(char.IsDigit)
            || (MapSegmentUsage)args.Usage
                is not (
                    MapSegmentUsage.ArterialRoad
                    or MapSegmentUsage.Highway
                    or MapSegmentUsage.ControlledAccessHighway
                )
            || args.Lines is not [{ Length: > 1 } line, ..]
        )
            return;
        var (from, to) = LongestEdge(line);
        // The direction must not point towards negative X, or the text would be turned round: an
        // edge from (5,0) to (1,2) is read as (1,2) to (5,0).
        if (to.X < from.X)
            (from, to) = (to, from);
        var middle = (from + to) / 2;
        var place = args.Object!.Transform;
        // The scale applies to X and Z only, so the sign stands at the height of the feature's
        // object.
        var pos = place.Position + new Vector3(middle.X, 0, middle.Y) * place.WorldScale with { Y = 0 };
        m_IconListener.CreateLabelRoad(
            new MapIconManager.CreateRoadLabelParam
            {
                PlaceId = args.PlaceId,
                Text = args.Name,
                Pos = pos,
                LatLng = coord.FromVector3ToLatLng(pos, true),
                Rot = Rotations.FromTo(Vector3.UnitX, new(to.X - from.X, 0, to.Y - from.Y)),
            }
        );
    }

    /// <summary>The longest edge of a line, and the first of equal ones.</summary>
    static (Vector2 From, Vector2 To) LongestEdge(Vector2[] line)
    {
        // Starts with edge 0, so the line must have two points. For (0,0), (1,0), (4,0), (4,3) the
        // squared lengths are 1, 9 and 9, and edge 1 wins because an equal length doesn't replace
        // it.
        var longest = 0;
        for (var i = 1; i + 1 < line.Length; i++)
            if (
                Vector2.DistanceSquared(line[i], line[i + 1])
                > Vector2.DistanceSquared(line[longest], line[longest + 1])
            )
                longest = i;
        return (line[longest], line[longest + 1]);
    }
}
