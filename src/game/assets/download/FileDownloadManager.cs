/*
 * Drives every registered downloader from a single scene object that outlives scene changes.
 * Acquire creates the object on first use and registers the downloader; each Acquire needs one
 * Release, and the last Release destroys the object. Destruction aborts whatever is still
 * registered.
 */
using Quorix.Logging;

namespace Quorix.FileDownload;

/// <summary>Moves all downloaders on, once a frame. It is there as long as one of them is.</summary>
public sealed class FileDownloadManager : Component
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("filedownload", LogForwardMode.Mixed);

    readonly List<FileDownloader> m_Downloaders = [];
    int m_ReferenceCount;

    public static FileDownloadManager? Instance { get; private set; }

    public static FileDownloadManager Acquire(FileDownloader downloader)
    {
        if (!Instance.Exists())
        {
            var sceneObject = new SceneObject("FileDownloadManager");
            sceneObject.KeepAcrossScenes();
            sceneObject.Add<FileDownloadManager>();
        }
        // Relies on Add having run OnCreated, which sets Instance.
        Instance!.m_ReferenceCount++;
        Instance.m_Downloaders.Add(downloader);
        return Instance;
    }

    public void Release(FileDownloader downloader)
    {
        m_Downloaders.Remove(downloader);
        if (--m_ReferenceCount != 0)
            return;
        // Cleared at once, so that a later Acquire builds a new manager instead of joining this
        // one.
        if (Instance == this)
            Instance = null;
        Object.Destroy();
    }

    public void AbortAll()
    {
        // The copy keeps the loop valid if an Abort leads to Release, which changes the list.
        foreach (var downloader in m_Downloaders.ToArray())
            downloader.Abort();
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnLateFrame()
    {
        // An index loop, unlike foreach, tolerates a downloader being added during Update.
        for (var i = 0; i < m_Downloaders.Count; i++)
            m_Downloaders[i].Update();
    }

    protected override void OnDestroyed()
    {
        AbortAll();
        if (Instance == this)
            Instance = null;
    }
}
