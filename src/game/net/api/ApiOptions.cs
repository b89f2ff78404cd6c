using Tidewell.Serialization.MessagePack;

namespace Quorix.Net;

/// <summary>How an `ApiHandler` speaks to its server.</summary>
public sealed class ApiOptions
{
    /// <summary>All handlers share it, since preparing a type takes time and memory.</summary>
    static readonly SerializationContext DefaultContext = MakeDefaultContext();

    public ApiLogger Logger
    {
        get => field ??= new ApiLogger();
        set;
    }
    public MessagePackFormatter Serializer
    {
        get => field ??= new MessagePackFormatter(DefaultContext);
        set;
    }
    public MessagePackFormatter ErrorSerializer => field ??= new MessagePackFormatter(DefaultContext);
    public SslVerifyer CertificateVerifyer
    {
        get => field ??= new SslVerifyer();
        set;
    }

    /// <summary>How long a request may look for the server.</summary>
    public TimeSpan ConnectTimeout { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>How long a request may take, once the server is reached.</summary>
    public TimeSpan Timeout { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>An HTTP proxy on the way to the server.</summary>
    public Uri? Proxy { get; set; }
    public int ConcurrentRequestLimit { get; set; } = 1;

    /// <summary>How many requests the queue has room for at first.</summary>
    public int MaxRequests { get; set; } = 32;

    /// <summary>A request can be sent again one time more than this.</summary>
    public int MaxRetryCount { get; set; } = 3;

    /// <summary>Camel-case keys, date-times as seconds, and texts that people can read.</summary>
    static SerializationContext MakeDefaultContext()
    {
        var context = new SerializationContext();
        context.JsonOptions.PrettyPrint = true;
        context.MapOptions.NamingStrategy = new CamelCaseNamingStrategy();
        context.DateTimeOptions.PackingFormat = DateTimePackingFormat.Epoch;
        return context;
    }
}
