using Brevant.Net;

namespace Brevant;

/// <summary>Tells which kind of ground a floor of a dungeon is.</summary>
public class MapFieldBehavior : Component
{
    public FieldType FieldType;
}
