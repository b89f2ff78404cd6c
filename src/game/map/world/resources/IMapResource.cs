using System.Collections;

namespace Brevant;

/// <summary>Fetches what one area of the map needs before it begins.</summary>
public interface IMapResource
{
    /// <summary>Starts all loads and returns at once.</summary>
    void Load();

    /// <summary>A task for what must be there before the map's managers are made.</summary>
    IEnumerator PreLoad();

    /// <summary>A task that ends when all has arrived.</summary>
    IEnumerator Wait();

    /// <summary>What the scene may download beforehand.</summary>
    string[] PreDownloadList();

    void Dispose();
}
