namespace Quorix.Vantu;

public enum Protocol
{
    None = 0,
    Reliable = 1,
    Unreliable = 2,
}

/// <summary>A failure of one session of a realtime client. `Address` is the server's.</summary>
public class VantuException(string? message, Exception? inner, Protocol protocol, string address)
    : Exception(message, inner)
{
    public VantuException(string? message, Protocol protocol, string address)
        : this(message, null, protocol, address) { }

    public Protocol Protocol { get; } = protocol;
    public string Address { get; } = address;
}

/// <summary>Opening a session took too long, or the server refused it or answered with nonsense.</summary>
public class VantuHandshakeException : VantuException
{
    public bool IsTimeout { get; }
    public bool IsServerError { get; }

    public VantuHandshakeException(
        string message,
        bool isTimeout,
        bool isServerError,
        Protocol protocol,
        string address
    )
        : base(message, protocol, address)
    {
        IsTimeout = isTimeout;
        IsServerError = isServerError;
    }

    public VantuHandshakeException(string message, Exception inner, Protocol protocol, string address)
        : base(message, inner, protocol, address) => IsServerError = true;
}

public class VantuDisconnectException(string message, Protocol protocol, string address)
    : VantuException(message, protocol, address);

/// <summary>The server's own word that it ends this client's stay. `Status` is its reason.</summary>
public class VantuAlertException(string? message, int status, Protocol protocol, string address)
    : VantuException(message, protocol, address)
{
    public int Status { get; } = status;
}

public class VantuHeartbeatTimeoutException(string message, Protocol protocol, string address)
    : VantuException(message, protocol, address);
