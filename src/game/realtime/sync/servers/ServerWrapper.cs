/*
 * A timer calls the server's Dispatch on pool threads, and a lock shared with Dispose keeps the
 * steps from overlapping each other or the shutdown.
 */
namespace Quorix.Sync;

/// <summary>Runs a server, a step every 30 ms, until it is disposed.</summary>
public class ServerWrapper<T> : IDisposable
    where T : ObjSyncServer, new()
{
    static readonly TimeSpan Interval = TimeSpan.FromMilliseconds(30);

    readonly Transport m_Transport;
    readonly T m_Server = new();
    readonly Timer m_Timer;
    readonly Lock m_Lock = new();
    bool m_Disposed;

    public ServerWrapper(Transport transport)
    {
        m_Transport = transport;
        m_Server.SetTransport(transport);
        m_Timer = new Timer(Process, null, Interval, Interval);
    }

    void Process(object? state)
    {
        lock (m_Lock)
            try
            {
                // A tick that was waiting for the lock during Dispose must not touch the disposed
                // transport.
                if (!m_Disposed)
                    m_Server.Dispatch();
            }
            catch (Exception error)
            {
                // An exception that left a timer callback would end the process; here the next
                // tick simply tries again.
                ObjSync.Log.Error("server: {0}", error);
            }
    }

    public void Dispose()
    {
        m_Timer.Dispose();
        lock (m_Lock)
        {
            m_Disposed = true;
            m_Transport.Dispose();
        }
    }
}

public sealed class ServerWrapper(Transport transport) : ServerWrapper<StatefulServer>(transport);
