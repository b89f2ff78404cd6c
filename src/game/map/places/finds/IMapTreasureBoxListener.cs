/// <summary>Knows the treasure boxes that exist now.</summary>
public interface IMapTreasureBoxListener
{
    /// <summary>All treasure boxes by their unique ids.</summary>
    IReadOnlyDictionary<string, MapTreasureBox> AllTreasures { get; }

    /// <summary>True while an opened box still holds what had no room in the bag.</summary>
    bool IsGrabTreasure { get; }

    /// <summary>Offers the box at which the robot still stands, after it has left another place beside it.</summary>
    void OfferAgain();
}
