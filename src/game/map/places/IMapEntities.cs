/// <summary>Things of one kind that the server puts around the robot.</summary>
public interface IMapEntities
{
    void SetRootActive(bool isActive);

    /// <summary>Called when the ground's origin has moved, with which the things must move.</summary>
    void MoveFloatOrigin();

    void DestroyAll();

    /// <summary>Removes at once all things whose time is over.</summary>
    void ForceCheckExpire() { }
}
