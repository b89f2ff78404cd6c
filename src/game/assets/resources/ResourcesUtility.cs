using Quorix;

namespace Brevant;

/// <summary>Resources that are built into the program.</summary>
public static class ResourcesUtility
{
    /// <summary>A copy of the template at this path.</summary>
    public static SceneObject Instantiate(string path, Transform? parent = null) =>
        (
            BuiltIn.Load<SceneObject>(path) ?? throw new FileNotFoundException($"there is no built-in template {path}")
        ).Copy(parent?.Object);

    /// <summary>The result is null when nothing lies at the path.</summary>
    public static IFuture<T> LoadAsync<T>(string path)
        where T : class
    {
        var future = new Future<T>();
        BuiltIn.LoadLater<T>(path).Done += loaded =>
        {
            if (loaded.Error is not null)
                future.Fail(loaded.Error);
            else
                future.Success(loaded.Result!);
        };
        return future;
    }
}

/// <summary>A place in a scene where code puts something.</summary>
public sealed class InstantiateAnchor : Component
{
    public string AnchorTag = "";

    public SceneObject Create(SceneObject template) => template.Copy(Object);
}
