namespace Brevant;

/// <summary>Something that was built after the town: no tree or small thing of the town stands in it.</summary>
public interface IMapClearing
{
    /// <summary>Whether a place lies in it, seen from above, with room for the crown of a tree. In units of the world.</summary>
    bool Covers(Vector3 place);
}
