namespace Quorix.Sync;

/// <summary>A component of a shared object that may not have come yet.</summary>
public struct Ref<T>(Identifier identifier)
    where T : class
{
    readonly Identifier m_Identifier = identifier;
    T? m_Cache;

    public T? Value => m_Cache ??= ObjSync.Get(m_Identifier)?.Object.Get<T>();
}
