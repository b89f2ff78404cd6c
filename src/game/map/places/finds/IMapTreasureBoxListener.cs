/// The treasure boxes that are there.
public interface IMapTreasureBoxListener
{
    /// All treasure boxes by their unique ids.
    IReadOnlyDictionary<string, MapTreasureBox> AllTreasures { get; }

    /// A box that was opened still holds what found no room in the bag.
    bool IsGrabTreasure { get; }
}
