public interface IMapFishingListener
{
    /// There is a rod, and fish near the robot.
    bool CanFishing { get; }
    MapStateMainFishing.SubState Current { get; }

    /// Also while the catch is being fought or opened.
    bool DuringFishing { get; }
}
