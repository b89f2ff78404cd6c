namespace Brevant;

/// <summary>A site that was built on after the town: no tree or small thing of the town may stand there.</summary>
public interface IMapClearing
{
    /// <summary>Whether a place lies in it, seen from above, with room for the crown of a tree. In units of the world.</summary>
    bool Covers(Vector3 place);
}
