using System.Collections;

namespace Brevant;

/// Fetches what one area of the map needs before it begins.
public interface IMapResource
{
    /// Starts all loads and returns at once.
    void Load();

    /// A task for what must be there before the map's managers are made.
    IEnumerator PreLoad();

    /// A task that ends when all has arrived.
    IEnumerator Wait();

    /// What the scene may download beforehand.
    string[] PreDownloadList();

    void Dispose();
}
