/*
 * Keeps a Connection alive from the frame loop and replaces it when it fails. Connect creates the
 * connection and runs WaitForConnection, whose success sets m_IsStarted; from then on OnFrame
 * updates the connection, hands out its data and watches for silence. A disposed connection leads
 * to Reconnect, or to GiveUp when the service asked for a rejoin. GiveUp raises OnDisconnected and
 * then closes the client.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Dorne;

/// <summary>A client of the live sync service that reconnects after network failures. Once it has given up, it stays closed.</summary>
public sealed partial class Client : Component, ISuspendable
{
    Connection? m_Connection;
    Param m_Param;
    RunningTask? m_Connecting;
    /// <summary>
    /// Starts at the greatest value so that the silence is hugely negative until the first data
    /// arrives. Neither the relay time-out nor the focus check can trigger before that.
    /// </summary>
    double m_LatestRelayTime = double.MaxValue;
    int m_FailedCount;
    bool m_IsClosed,
        m_IsStarted,
        m_IsFocused = true;

    /// <summary>The data of each datagram.</summary>
    public event Action<Client, byte[]>? OnReceive;

    /// <summary>Raised last, after all other events.</summary>
    public event Action<Client, DisconnectReason>? OnDisconnected;

    /// <summary>Raised when the client reconnects after a longer interruption.</summary>
    public event Action<Client>? OnPrepareFocus;
    public string ID => m_Param.Id;

    public static Client Create(Transform? parent) => new SceneObject("Dorne.Client", parent?.Object).Add<Client>();

    /// <summary>Succeeds when the service has answered.</summary>
    public IFuture<bool> Connect(Param param)
    {
        m_Param = param;
        var result = new Future<bool>();
        // A success sets the failures back to 0, so the reconnect limit counts failures in a row,
        // not over the client's whole life.
        result.ObserveSuccess(_ => (m_IsStarted, m_FailedCount) = (true, 0));
        result.ObserveFail(error => Connection.Log.Error("connect error. {0}", error));
        try
        {
            // The constructor may throw, for example when the host name can't be resolved. That
            // becomes a failed future, so callers have one way to handle errors.
            m_Connection = new Connection(param.ToConnection());
        }
        catch (Exception error)
        {
            result.Fail(
                new CreateConnectionException(
                    $"Connection create error.\n{error.GetType().Name}:{error.Message}\n{param}"
                )
            );
            return result;
        }
        // An older wait would otherwise see the new connection through m_Connection and complete
        // its own, outdated future.
        m_Connecting?.Stop();
        m_Connecting = Run(WaitForConnection(result));
        return result;
    }

    /// <summary>Sends data; does nothing without a connection.</summary>
    public void Send(byte[] data) => m_Connection?.Write(CMD.IDRelay, data);

    public void SendVoteSelection(PacketVoteSelection vote) => m_Connection?.Write(CMD.IDVoteSelect, vote.Write());

    public void Close()
    {
        // Set first, because the failure handler in Reconnect reads it to decide whether to try
        // again.
        m_IsClosed = true;
        m_Connecting?.Stop();
        Disconnect();
    }

    public void OnSuspended(bool suspended) => ChangeFocus(!suspended);

    protected override void OnDestroyed() => Close();

    protected override void OnFrame()
    {
        if (!m_IsStarted || m_Connection is not { } connection)
            return;
        // May dispose the connection on a heartbeat time-out, so IsDisposed is checked after it,
        // within the same frame.
        connection.Update();
        if (connection.IsDisposed)
        {
            if (connection.IsRequestedRejoin)
                GiveUp(DisconnectReason.RequestRejoin);
            else
                Reconnect(m_Param.AutoReconnectCount);
            return;
        }
        while (connection.Read() is { } data)
        {
            m_LatestRelayTime = Clock.RealTime;
            OnReceive?.Invoke(this, data);
        }
        // Only relayed data renews the time, heartbeats don't. With 30000 ms and the last data at
        // 100 s, the client gives up once the clock passes 130 s.
        if (Clock.RealTime - m_LatestRelayTime <= m_Param.RelayTimeoutMSec / 1000.0)
            return;
        Connection.Log.Error(
            "relay timeout. latest: {0}, current: {1}, threadhold: {2}",
            m_LatestRelayTime,
            Clock.RealTime,
            m_Param.RelayTimeoutMSec / 1000.0
        );
        GiveUp(DisconnectReason.RelayTimeout);
    }

    IEnumerator WaitForConnection(IFuture<bool> result)
    {
        // Looks once per frame. A connection that breaks meanwhile merely reads as not connected,
        // so the wait goes on until the time-out.
        for (var elapsed = 0f; elapsed < m_Param.ConnectTimeoutSec; elapsed += Clock.Delta)
        {
            if (m_Connection is not { } connection)
            {
                result.Fail(new DisposedConnectionException($"Connection is null.\n{m_Param}"));
                yield break;
            }
            if (connection.IsConnected)
            {
                result.Success(true);
                yield break;
            }
            yield return null;
        }
        result.Fail(new TimeoutException($"Connect timeout.\n{m_Param}"));
    }

    void Reconnect(int most)
    {
        // With a limit of 2, attempts start at counts 0 and 1; when both fail the count is 2 and
        // the client gives up.
        if (m_FailedCount >= most)
        {
            GiveUp(DisconnectReason.AutoReconnectLimit);
            return;
        }
        // Read before Disconnect clears m_Connection, so that the request numbers go on rising
        // across connections. Connect stores the copy in m_Param, which keeps the number for later
        // attempts.
        var next = m_Param with { HbSequenceNo = m_Connection?.HbSequenceNo ?? m_Param.HbSequenceNo };
        Disconnect();
        Connect(next)
            .ObserveFail(_ =>
            {
                m_FailedCount++;
                // Reconnects in the next frame, so that what fails at once doesn't go on without end.
                if (!m_IsClosed)
                    Run(ReconnectLater(most));
            });
    }

    IEnumerator ReconnectLater(int most)
    {
        yield return null;
        Reconnect(most);
    }

    void ChangeFocus(bool isFocused)
    {
        if (isFocused == m_IsFocused)
            return;
        m_IsFocused = isFocused;
        var silence = Clock.RealTime - m_LatestRelayTime;
        // Only a return to the foreground matters. With timers of 1 and 60, a silence of 0.5 s
        // changes nothing, 20 s reconnects and 60 s gives up.
        if (!isFocused || m_Param.UnfocusSetting is not { } setting || silence < setting.ChatteringTimer)
            return;
        if (silence >= setting.RejoinTimer)
        {
            GiveUp(DisconnectReason.UnfocusReconnect);
            return;
        }
        // Otherwise the new connection would soon count as silent, since nothing came meanwhile.
        m_LatestRelayTime = Clock.RealTime;
        // At least 1, so that a client with automatic reconnection turned off still tries once
        // here.
        Reconnect(Math.Max(m_Param.AutoReconnectCount, 1));
        OnPrepareFocus?.Invoke(this);
    }

    void GiveUp(DisconnectReason reason)
    {
        // A handler may destroy this client's object, which already closes it; the Close below
        // then finds no connection left to dispose.
        OnDisconnected?.Invoke(this, reason);
        Close();
    }

    void Disconnect()
    {
        m_IsStarted = false;
        m_Connection?.Dispose();
        m_Connection = null;
    }
}

/// <summary>
/// Fails the connect future when no answer came in time. Within this namespace the name hides
/// System.TimeoutException, so a catch elsewhere must name the right one.
/// </summary>
public sealed class TimeoutException(string message) : Exception(message);

public sealed class CreateConnectionException(string message) : Exception(message);

public sealed class DisposedConnectionException(string message) : Exception(message);
