using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

// Interfaces of the components that show on a replica what its handler has received.

/// <summary>`SyncSpriteList` is the one record in which all pictures of an object travel.</summary>
public interface ISpriteApplier
{
    SyncSpriteListData SyncSpriteList { get; }
    Transform Root { get; }

    /// <summary>The bundle of the picture; empty for none.</summary>
    string Path { get; }
    void Set(uint id, Sprite? sprite);
}

/// <summary>`SyncTextList` is the one record in which all texts of an object travel.</summary>
public interface ITextApplier
{
    SyncTextListData SyncTextList { get; }
    void Set(string id, string text);
}

public interface ITextMeshApplier
{
    void Set(string text);
}

public interface IUserIconApplier
{
    void Set(string url);
}

public interface IWebImageApplier
{
    void Set(string url);
}
