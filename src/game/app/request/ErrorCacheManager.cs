using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using Brevant.Net;
using Brevant.Security;
using Quorix;
using Quorix.Net;
using Tidewell.Serialization.MessagePack;

namespace Brevant;

/// <summary>
/// Collects the game's warnings, errors and exceptions in an encrypted file, and sends them to the server in batches, as fast as the server wants.
/// They outlast a crash and a lost connection.
/// </summary>
public class ErrorCacheManager : Singleton<ErrorCacheManager>
{
    const int MAX_HISTORY_COUNT = 20;
    const int DEFAULT_REQUEST_INFO_COUNT = 10;
    const int DEFAULT_REQUEST_INTERVAL_SECONDS = 10;
    const int MAX_LOG_FILE_ERROR_COUNT = 10;
    const string LOG_FILE_NAME = "log.txt";

    static readonly string m_BuildVersion = typeof(ErrorCacheManager)
        .Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()
        ?.InformationalVersion
        ?? "";

    /// <summary>The last different messages, so that a burst of one message is sent once.</summary>
    readonly Queue<string> m_SendHistoryQueue = [];
    readonly ConcurrentQueue<ClientErrorInfo> m_SendQueue = [];
    readonly MessagePackFormatter m_Serializer = new ApiOptions().Serializer;
    int m_NextRequestInfoCount = DEFAULT_REQUEST_INFO_COUNT;
    int m_NextRequestIntervalSeconds = DEFAULT_REQUEST_INTERVAL_SECONDS;

    /// <summary>The time of the next request, on the engine's clock, which is never set back.</summary>
    double m_NextRequestTime;
    string m_LogFilePath;
    int m_LogFileErrorCount;

    /// <summary>True while the file is empty.</summary>
    bool m_IsSendEmpty;

    protected override void Init()
    {
        m_LogFilePath = Path.Combine(
            Device.DataFolder,
            Hash.ComputeMD5(Path.Combine(Device.DataFolder, LOG_FILE_NAME))
        );
        EngineLog.Written += LogCallback;
    }

    protected override void OnRelease() => EngineLog.Written -= LogCallback;

    protected override void OnFrame()
    {
        TryAppendLog();
        TrySendRequest();
    }

    // Called on the thread that logs.
    void LogCallback(LogKind kind, string message, string trace)
    {
        if (GetTag(kind, message) is not { } tag)
            return;
        var key = $"{message};{trace}";
        lock (m_SendHistoryQueue)
        {
            if (m_SendHistoryQueue.Contains(key))
                return;
            if (m_SendHistoryQueue.Count >= MAX_HISTORY_COUNT)
                m_SendHistoryQueue.Dequeue();
            m_SendHistoryQueue.Enqueue(key);
        }
        m_SendQueue.Enqueue(
            new ClientErrorInfo
            {
                Tag = tag,
                OccurredAt = DateTime.Now,
                BuildVersion = m_BuildVersion,
                Message = message,
                Trace = trace,
            }
        );
    }

    /// <summary>Returns null for messages that needn't be reported.</summary>
    static string? GetTag(LogKind kind, string message)
    {
        foreach (var tag in (ReadOnlySpan<string>)["Warning", "Error", "Fatal"])
            if (message.StartsWith($"[{tag}:", StringComparison.Ordinal))
                return tag;
        return kind == LogKind.Exception ? "Exception" : null;
    }

    void TryAppendLog()
    {
        if (m_SendQueue.IsEmpty)
            return;
        m_IsSendEmpty = false;
        var logs = new List<ClientErrorInfo>(ReadLogs());
        while (m_SendQueue.TryDequeue(out var info))
            logs.Add(info);
        WriteLogs([.. logs]);
    }

    void TrySendRequest()
    {
        if (!m_IsSendEmpty && Clock.RealTime >= m_NextRequestTime && NetworkManager.IsValid())
            SendRequest();
    }

    void SendRequest()
    {
        var logs = ReadLogs().Take(m_NextRequestInfoCount).ToArray();
        if (logs.Length == 0)
        {
            m_IsSendEmpty = true;
            WaitForNext();
            return;
        }
        // No other request goes out meanwhile.
        m_NextRequestTime = double.MaxValue;
        var isSent = false;
        var api = new ClientErrorRegisterMultipleApi { IgnoreError = true, Param = { ClientErrorInfos = logs } };
        api.OnSuccess += response =>
        {
            isSent = true;
            OnSuccessSend(response, logs.Length);
        };
        api.WhenOver(() =>
        {
            if (!isSent)
                OnFailSend();
            WaitForNext();
        });
        NetworkManager.I.Request(api, false);
    }

    void OnSuccessSend(ClientErrorRegisterMultipleResponse response, int count)
    {
        m_NextRequestInfoCount = response.NextMaxNumOfErrors;
        m_NextRequestIntervalSeconds = response.NextRequestIntervalSeconds;
        WriteLogs([.. ReadLogs().Skip(count)]);
    }

    void OnFailSend()
    {
        m_NextRequestInfoCount = Math.Min(m_NextRequestInfoCount, DEFAULT_REQUEST_INFO_COUNT);
        m_NextRequestIntervalSeconds = Math.Max(m_NextRequestIntervalSeconds, DEFAULT_REQUEST_INTERVAL_SECONDS);
    }

    void WaitForNext() => m_NextRequestTime = Clock.RealTime + m_NextRequestIntervalSeconds;

    ClientErrorInfo[] ReadLogs()
    {
        if (GivesUp())
            return [];
        try
        {
            var logs = File.Exists(m_LogFilePath)
                ? m_Serializer.Deserialize<ClientErrorInfo[]>(Crypto.Decrypt(File.ReadAllBytes(m_LogFilePath)))
                : null;
            m_LogFileErrorCount = 0;
            return logs ?? [];
        }
        // A file that can't be read is replaced by the next one. Saying so in the log would only add to it.
        catch (Exception)
        {
            m_LogFileErrorCount++;
            return [];
        }
    }

    void WriteLogs(ClientErrorInfo[] logs)
    {
        if (GivesUp())
            return;
        try
        {
            // The file only gets its final name once it is complete.
            File.WriteAllBytes(m_LogFilePath + ".new", Crypto.Encrypt(m_Serializer.Serialize(logs)));
            File.Move(m_LogFilePath + ".new", m_LogFilePath, true);
            m_LogFileErrorCount = 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            m_LogFileErrorCount++;
        }
    }

    /// <summary>Returns true after too many failures in a row: then nothing is stored until the next start.</summary>
    bool GivesUp()
    {
        if (m_LogFileErrorCount < MAX_LOG_FILE_ERROR_COUNT)
            return false;
        DeleteLogs();
        return true;
    }

    void DeleteLogs()
    {
        try
        {
            File.Delete(m_LogFilePath);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
