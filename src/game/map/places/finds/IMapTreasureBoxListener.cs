/// <summary>Knows the treasure boxes that exist now.</summary>
public interface IMapTreasureBoxListener
{
    /// <summary>All treasure boxes by their unique ids.</summary>
    IReadOnlyDictionary<string, MapTreasureBox> AllTreasures { get; }

    /// <summary>True while an opened box still holds what had no room in the bag.</summary>
    bool IsGrabTreasure { get; }
}
