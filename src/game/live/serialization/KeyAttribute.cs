namespace Quorix.Pelloma;

/// <summary>The serialisation key of a field of live data, unique within the class and its base classes. Fields without a key aren't serialised.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute(int key) : Attribute
{
    public int Key => key;
}
