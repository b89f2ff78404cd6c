namespace Brevant.Share;

/// <summary>A part of the thieves' field, as large as its collider.</summary>
public class KingdomTargetArea : Component
{
    public AreaType m_Area;

    public enum AreaType
    {
        None = 0,
        Treasure = 1,
        Field = 2,
        Home = 3,
    }

    /// <summary>False while nobody in it counts.</summary>
    public bool IsValid { get; set; } = true;

    public bool Contains(Vector3 place) => IsValid && Object.Get<Collider>()!.ClosestPoint(place) == place;
}
