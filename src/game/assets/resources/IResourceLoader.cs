/*
 * Separates loading by path from the class that does it, and lets others listen in.
 * `ResourceManager` implements the loader and calls the registered handlers before it creates a
 * loading context.
 */
using Quorix.AssetBundles;

namespace Brevant;

/// <summary>Loads from bundles by path.</summary>
public interface IResourceLoader
{
    LoadingContext<Holder> LoadBundle(string path);
    LoadingContext<T> Load<T>(string path)
        where T : class;
    LoadingContext<T> Load<T>(string path, string name)
        where T : class;
    LoadingContext<bool> LoadScene(string path, string sceneName);
    InstantiatingContext<T> Instantiate<T>(string path)
        where T : class;
    InstantiatingContext<T> Instantiate<T>(string path, Transform parent)
        where T : class;
}

/// <summary>Notified of every requested load.</summary>
public interface IResourceLoadHandler
{
    /// <summary>
    /// Instantiating arrives here too. When the caller gave no name, `name` is the file name
    /// without its extension.
    /// </summary>
    void OnLoad(string path, string name);
    void OnLoadScene(string path, string sceneName);
    void OnLoadBundle(string path);
}
