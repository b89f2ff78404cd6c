public interface IMapFishingListener
{
    /// True with a rod in the bag and fish near the robot.
    bool CanFishing { get; }
    MapStateMainFishing.SubState Current { get; }

    /// True from the first throw on, also while the catch is being fought or opened.
    bool DuringFishing { get; }
}
