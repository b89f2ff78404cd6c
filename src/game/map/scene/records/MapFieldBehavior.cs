using Brevant.Net;

namespace Brevant;

/// Tells what the floor of a dungeon is, where it is walked on.
public class MapFieldBehavior : Component
{
    public FieldType FieldType;
}
