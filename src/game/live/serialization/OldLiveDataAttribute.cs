namespace Quorix.Pelloma;

/// <summary>Like `LiveData`, for the older classes, which `OldStaticSerializer` writes and reads.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum, Inherited = false)]
public sealed class OldLiveDataAttribute(int id) : Attribute
{
    public int Id => id;
}
