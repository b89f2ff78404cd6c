public interface IMapFishingListener
{
    /// <summary>True while the player has a rod and fish are near the robot.</summary>
    bool CanFishing { get; }
    MapStateMainFishing.SubState Current { get; }

    /// <summary>True from the moment in which the player takes his rod, also while the catch is being fought or opened.</summary>
    bool DuringFishing { get; }
}
