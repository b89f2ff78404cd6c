/// <summary>
/// Tells its callers whether fishing is going on right now.
/// </summary>
public interface IMapFishingListener
{
    bool DuringFishing { get; }
}
