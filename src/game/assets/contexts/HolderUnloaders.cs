namespace Brevant.Assets;

/// <summary>Decides how long a bundle is needed.</summary>
public interface IHolderUnloader
{
    bool CheckRelease();
    IHolderUnloader? Next { get; set; }
}

/// <summary>Keeps a bundle loaded until its handle is disposed or forgotten.</summary>
public sealed class HandleUnloader : IHolderUnloader, IDisposable
{
    volatile bool m_Release;

    public IHolderUnloader? Next { get; set; }

    public bool CheckRelease() => m_Release;

    public void Dispose() => m_Release = true;

    public IDisposable CreateHandle() => new Handle(this);

    public sealed class Handle(HandleUnloader owner) : IDisposable
    {
        readonly HandleUnloader m_Owner = owner;

        ~Handle() => m_Owner.Dispose();

        public void Dispose()
        {
            m_Owner.Dispose();
            GC.SuppressFinalize(this);
        }
    }
}

/// <summary>Keeps a bundle loaded as long as a thing of the engine lives.</summary>
public sealed class OwnerUnloader(object? owner) : IHolderUnloader, IDisposable
{
    bool m_Release = !owner.Exists();
    WeakReference? Ref = new(owner);

    public IHolderUnloader? Next { get; set; }

    public bool CheckRelease()
    {
        if (!m_Release && !Ref!.Target.Exists())
            Dispose();
        return m_Release;
    }

    public void Dispose()
    {
        Ref = null;
        m_Release = true;
    }
}
