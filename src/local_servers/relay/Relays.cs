using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Brevant.Net;
using Brevant.Vantu;
using Microsoft.AspNetCore.Routing;

namespace LocalServers.Relay;

/// The relays that a room is carried by. A client connects to all of them, and goes on with one when another fails.
public sealed class Relays : ILocalServer
{
    const int Count = 2;

    readonly Guests guests = new();
    readonly X509Certificate2 certificate = NewCertificate();
    int lastRevision;

    public IReadOnlyList<RelayServer> Servers { get; private set; } = [];

    /// The SHA-256 digest by which clients recognise the relays.
    public byte[] Fingerprint => certificate.GetCertHash(HashAlgorithmName.SHA256);

    public void Start(IEndpointRouteBuilder? routes = null) =>
        Servers = [.. Enumerable.Range(0, Count).Select(_ => NewServer())];

    /// Lets somebody into a live's room, as "owner", "user" or "visitor". The same name in the same role is the same participant, on all relays.
    public VantuAuthInfo[] Invite(int liveId, string name, string role)
    {
        var guest = guests.Invite(liveId, name, role);
        return [.. Servers.Select(server => server.Admit(guest))];
    }

    /// By which a user is known in a live's room, whether he has been there or not.
    public string PeerOf(int liveId, string userId) => guests.Invite(liveId, userId, "user").SessionId;

    RelayServer NewServer()
    {
        var server = new RelayServer(guests, certificate);
        var rooms = new RoomService(() => Interlocked.Increment(ref lastRevision));
        server.Add(rooms, MultiPathSyncServiceBase.ServiceId);
        server.Add(
            new ObjectRelay(rooms),
            MultiPathVantuTransport.ReliableMessage,
            MultiPathVantuTransport.UnreliableMessage
        );
        return server;
    }

    public void Dispose()
    {
        foreach (var server in Servers)
            server.Dispose();
        certificate.Dispose();
    }

    static X509Certificate2 NewCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=relay", key, HashAlgorithmName.SHA256);
        using var made = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(1));
        // Some systems only serve with a key that was imported.
        return X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pkcs12), null);
    }
}
