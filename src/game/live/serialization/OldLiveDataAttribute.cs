namespace Quorix.Pelloma;

/// Like `LiveData`, for the older classes, which `OldStaticSerializer` writes and reads.
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum, Inherited = false)]
public sealed class OldLiveDataAttribute(int id) : Attribute
{
    public int Id => id;
}
