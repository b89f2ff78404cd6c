/// <summary>
/// Gives access to the fish manager and finds the fish nearest to a position, or null.
/// </summary>
public interface IFishListener
{
    MapFishManager FishManager { get; }
    Transform? GetNearestFish(Vector3 position);
}
