public interface IMapFishingListener
{
    /// <summary>True while the player has a rod and fish are near the robot.</summary>
    bool CanFishing { get; }
    MapStateMainFishing.SubState Current { get; }

    /// <summary>True from the first throw on, also while the catch is being fought or opened.</summary>
    bool DuringFishing { get; }
}
