namespace Quorix.Pelloma;

/// The number under which a field of live data travels, once in its class and the bases of that. A field without one stays at home.
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute(int key) : Attribute
{
    public int Key => key;
}
