/// Things of one kind that the server puts around the robot.
public interface IMapEntities
{
    void SetRootActive(bool isActive);

    /// The world has moved under them.
    void MoveFloatOrigin();

    void DestroyAll();

    /// What is over goes at once.
    void ForceCheckExpire() { }
}
