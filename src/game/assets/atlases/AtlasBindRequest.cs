namespace Brevant.UI;

/// <summary>One atlas that the engine waits for.</summary>
public sealed class AtlasBindRequest(string tag, Action<SpriteAtlas> callback) : IDisposable
{
    readonly string m_Tag = tag;
    readonly AtlasType m_Type = AtlasUtility.GetType(tag);
    Action<SpriteAtlas>? m_OnAtlasRequested = callback;

    public bool Requesting { get; private set; }
    public bool Succeeded { get; private set; }

    /// <summary>Loads the atlas. Does nothing before there is a manifest.</summary>
    public void Request()
    {
        if (Succeeded || Requesting || !ResourceManager.IsValid() || !ResourceManager.I.Initialized)
            return;
        Requesting = true;
        var loading =
            m_Type != AtlasType.None
                ? ResourceManager.I.LoadAtlas(m_Type)
                : ResourceManager.I.Load<SpriteAtlas>($"Atlas/{m_Tag}/{m_Tag}", m_Tag).ToFuture();
        loading.Observe((atlas, _) => Succeed(atlas));
    }

    /// <summary>Ends the request. If it is unanswered, a known atlas goes back to the queue for the next binder.</summary>
    public void Dispose()
    {
        var callback = m_OnAtlasRequested;
        m_OnAtlasRequested = null;
        if (callback is not null && m_Type != AtlasType.None)
            AtlasRequestHandler.AddRequeste(m_Tag, callback);
    }

    void Succeed(SpriteAtlas atlas)
    {
        if (Succeeded)
            return;
        Requesting = false;
        Succeeded = true;
        var callback = m_OnAtlasRequested;
        m_OnAtlasRequested = null;
        callback?.Invoke(atlas);
    }
}
