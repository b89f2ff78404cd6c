namespace Brevant;

/// Something that was built after the town: no tree or small thing of the town stands in it.
public interface IMapClearing
{
    /// Whether that lies in it, seen from above, with room for the crown of a tree. In units of the world.
    bool Covers(Vector3 place);
}
