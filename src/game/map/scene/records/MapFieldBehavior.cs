using Brevant.Net;

namespace Brevant;

/// <summary>Tells what the floor of a dungeon is, where it is walked on.</summary>
public class MapFieldBehavior : Component
{
    public FieldType FieldType;
}
