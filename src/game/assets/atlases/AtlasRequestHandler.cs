namespace Brevant.UI;

/// <summary>Atlases that the engine has requested and no binder has taken yet.</summary>
public static class AtlasRequestHandler
{
    public readonly record struct Request(string Tag, Action<SpriteAtlas> CallBack);

    static readonly Queue<Request> s_Requests = [];
    static bool s_Init;

    public static bool HasRequest => s_Requests.Count > 0;

    /// <summary>Call it once, before the first sprite of an atlas is seen.</summary>
    public static void Init()
    {
        if (s_Init)
            return;
        s_Init = true;
        SpriteAtlas.Wanted += AddRequeste;
    }

    public static void AddRequeste(string tag, Action<SpriteAtlas> callback) =>
        s_Requests.Enqueue(new Request(tag, callback));

    public static void DoBind(IAtlasBinder binder)
    {
        while (s_Requests.TryDequeue(out var request))
            binder.Bind(request.Tag, request.CallBack);
    }
}

public interface IAtlasBinder
{
    void Bind(string tag, Action<SpriteAtlas> callback);
}
