namespace Quorix.Pelloma;

/// <summary>
/// Live data: `StaticSerializer` writes and reads this class or enumeration under the id, which no other may have.
/// Its base class is marked too. The constructor without arguments sets what an absent key leaves.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum, Inherited = false)]
public sealed class LiveDataAttribute(int id) : Attribute
{
    public int Id => id;
}
