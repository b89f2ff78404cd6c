using Brevant.Net;

namespace Brevant;

/// <summary>Lays out a text of the server's: headings, paragraphs, pictures and buttons, one below another. A screen holds one and fills its fields in the template.</summary>
[Serializable]
public class UINewsContentController
{
    ScrollArea scrollRect;
    Transform contentRoot;
    Transform contentPoolRoot;

    /// <summary>A template for each `NewsContentType`, the first for 1; blocks without one are left out.</summary>
    SceneObject?[] contentResources;

    [NonSerialized]
    Pooler?[] newsContentPools;

    [NonSerialized]
    readonly List<NewsContentBase> activeContents = [];

    /// <summary>Call it once, before the first content.</summary>
    public void Init() =>
        newsContentPools = [
            null,
            .. contentResources.Select(resource => resource is null ? null : new Pooler(contentPoolRoot, resource, 2)),
        ];

    /// <summary>Replaces what was shown before. `version` is that of the pictures.</summary>
    public void SetContent(NewsContent[]? contents, int version)
    {
        Close();
        // Lays everything out once, when all blocks exist.
        contentRoot.Object.ActiveSelf = false;
        foreach (var content in contents ?? [])
        {
            if (newsContentPools.ElementAtOrDefault((int)content.Type) is not { } pool)
                continue;
            var block = pool.Get<NewsContentBase>(contentRoot);
            block.Transform.LocalScale = Vector3.One;
            block.Set(content, version);
            block.SetPooler(pool);
            activeContents.Add(block);
        }
        scrollRect.Content.Anchored = scrollRect.Content.Anchored with { Y = 0 };
        contentRoot.Object.ActiveSelf = true;
    }

    public void Close()
    {
        foreach (var block in activeContents)
            block.Pool();
        activeContents.Clear();
    }
}
