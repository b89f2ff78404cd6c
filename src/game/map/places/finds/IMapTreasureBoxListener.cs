/// <summary>The treasure boxes that are there.</summary>
public interface IMapTreasureBoxListener
{
    /// <summary>All treasure boxes by their unique ids.</summary>
    IReadOnlyDictionary<string, MapTreasureBox> AllTreasures { get; }

    /// <summary>A box that was opened still holds what found no room in the bag.</summary>
    bool IsGrabTreasure { get; }
}
