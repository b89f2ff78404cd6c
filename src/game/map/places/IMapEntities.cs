/// Things of one kind that the server puts around the robot.
public interface IMapEntities
{
    void SetRootActive(bool isActive);

    /// The ground's origin has moved: the things must follow.
    void MoveFloatOrigin();

    void DestroyAll();

    /// Removes at once what is there no longer.
    void ForceCheckExpire() { }
}
