using System.Text;

namespace Brevant.Debugs;

/// <summary>
/// Copies the engine's log into files, a folder for each launch: hand it each line between `Begin` and `End`. Errors are on the disk when `Write` returns.
/// The files stay below 20 MiB each, ten for a launch, and only the last five launches are kept.
/// </summary>
public sealed class DeviceLogFileWriter
{
    const string RootPath = "DeviceLog";
    const string Extension = ".log";
    const long MaxByteSize = 20 << 20;
    const int MaxFileCount = 10;
    const int MaxDirectoryCount = 5;

    readonly record struct Element(DateTime Time, string Message, string StackTrace);

    /// <summary>Lines that aren't written yet. Lock this object to use the queue or the file.</summary>
    readonly Queue<Element> m_Queue = [];
    readonly string m_RootDirectoryPath = Directory.CreateDirectory(Path.Combine(Device.DataFolder, RootPath)).FullName;
    Thread? m_WrittingThread;
    bool m_IsEnding;
    StreamWriter? m_LogStream;

    /// <summary>The folder of this launch is made with the first line.</summary>
    public DeviceLogFileWriter() =>
        KeepNewest(new DirectoryInfo(m_RootDirectoryPath).GetDirectories(), MaxDirectoryCount - 1);

    public string GetDirectory => Path.Combine(m_RootDirectoryPath, LogCache.Name);

    public void Begin()
    {
        if (m_WrittingThread is not null)
            return;
        m_WrittingThread = new Thread(DoWritting) { IsBackground = true, Name = "log files" };
        m_WrittingThread.Start();
    }

    /// <summary>Writes all lines that are left, and ends the log.</summary>
    public void End()
    {
        if (m_WrittingThread is null)
            return;
        lock (m_Queue)
        {
            m_IsEnding = true;
            Monitor.Pulse(m_Queue);
        }
        m_WrittingThread.Join();
        m_WrittingThread = null;
        m_IsEnding = false;
        m_LogStream?.Dispose();
        m_LogStream = null;
    }

    /// <summary>Fits `EngineLog.Written`. Any thread may call.</summary>
    public void Write(LogKind kind, string message, string stackTrace)
    {
        if (m_WrittingThread is null)
            return;
        lock (m_Queue)
        {
            m_Queue.Enqueue(new Element(DateTime.Now, message, kind == LogKind.Info ? "" : stackTrace));
            if (kind is LogKind.Error or LogKind.Exception)
                Flush();
            else
                Monitor.Pulse(m_Queue);
        }
    }

    void DoWritting()
    {
        lock (m_Queue)
            while (true)
            {
                Flush();
                if (m_IsEnding)
                    return;
                Monitor.Wait(m_Queue);
            }
    }

    void Flush()
    {
        try
        {
            while (m_Queue.TryDequeue(out var element))
                Write(element);
        }
        catch (IOException)
        {
            // A full disk loses lines, but doesn't stop the game.
        }
    }

    void Write(Element element)
    {
        var stream = OpenStream();
        stream.WriteLine(
            $"[{element.Time:yyMMdd_HH:mm:ss.fff}] {element.Message}{(element.StackTrace == "" ? "" : Environment.NewLine + element.StackTrace)}"
        );
    }

    StreamWriter OpenStream()
    {
        if (m_LogStream is not null && m_LogStream.BaseStream.Length < MaxByteSize)
            return m_LogStream;
        m_LogStream?.Dispose();
        Directory.CreateDirectory(GetDirectory);
        var file = Path.Combine(GetDirectory, DateTime.Now.ToString(LogCache.TimeFormat) + Extension);
        m_LogStream = new StreamWriter(
            new FileStream(file, FileMode.Append, FileAccess.Write, FileShare.Read),
            Encoding.UTF8
        )
        {
            AutoFlush = true,
        };
        KeepNewest(new DirectoryInfo(GetDirectory).GetFiles("*" + Extension), MaxFileCount);
        return m_LogStream;
    }

    static void KeepNewest(FileSystemInfo[] entries, int count)
    {
        foreach (
            var old in entries
                .OrderByDescending(entry => entry.CreationTimeUtc)
                .ThenByDescending(entry => entry.Name)
                .Skip(count)
        )
            if (old is DirectoryInfo folder)
                folder.Delete(true);
            else
                old.Delete();
    }
}

/// <summary>The name of this launch in the names of files.</summary>
public static class LogCache
{
    internal const string TimeFormat = "yyyy_MM_dd_HH_mm_ss";
    public static readonly string Name = DateTime.Now.ToString(TimeFormat);
}
