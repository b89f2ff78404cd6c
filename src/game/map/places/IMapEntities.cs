/// <summary>Things of one kind that the server puts around the robot.</summary>
public interface IMapEntities
{
    void SetRootActive(bool isActive);

    /// <summary>The ground's origin has moved: the things must follow.</summary>
    void MoveFloatOrigin();

    void DestroyAll();

    /// <summary>Removes at once what is there no longer.</summary>
    void ForceCheckExpire() { }
}
